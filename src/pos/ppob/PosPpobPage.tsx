import { useEffect } from 'react';
import { useNavigate } from 'react-router';

/** Digital products are sold on the cashier screen itself. */
export default function PosPpobPage() {
  const navigate = useNavigate();
  useEffect(() => {
    navigate('/pos', { replace: true });
  }, [navigate]);
  return null;
}
