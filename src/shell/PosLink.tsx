import type { ReactNode } from 'react';
import { useNavigate } from 'react-router';
import { isNativeApp } from '#core/phone.ts';
import { readTabRecord } from '#core/tabStorage.ts';
import { LIVE_CART_KEY } from '#pos/tabRecords.ts';

/** Who left the cashier in the middle of a sale: a new tab would show an empty cart. */
const hasLeftSale = () => Boolean(readTabRecord<{ items?: unknown[] }>(LIVE_CART_KEY)?.items?.length);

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
        if (!isNativeApp() && !hasLeftSale()) return;
        event.preventDefault();
        void navigate('/pos');
      }}
    >
      {children}
    </a>
  );
}
