import type { ReactNode } from 'react';
import { useNavigate } from 'react-router';
import { isNativeApp } from '#core/phone.ts';
import { hasGoodsInCart } from '#pos/tabRecords.ts';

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
        // A new tab would show an empty cart to who left the cashier in the middle of a sale.
        if (!isNativeApp() && !hasGoodsInCart()) return;
        event.preventDefault();
        void navigate('/pos');
      }}
    >
      {children}
    </a>
  );
}
