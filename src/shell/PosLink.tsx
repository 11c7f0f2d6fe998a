import type { ReactNode } from 'react';
import { useNavigate } from 'react-router';
import { isNativeApp } from '#core/phone.ts';

/** Opens the cashier beside the admin page; the phone app has one view only and goes there in it. */
export function PosLink({ className, children }: { className?: string; children: ReactNode }) {
  const navigate = useNavigate();
  return (
    <a
      href="/pos"
      target="_blank"
      rel="noopener noreferrer"
      className={className}
      onClick={(event) => {
        if (!isNativeApp()) return;
        event.preventDefault();
        void navigate('/pos');
      }}
    >
      {children}
    </a>
  );
}
