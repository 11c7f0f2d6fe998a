import { useEffect } from 'react';
import { Link, useNavigate } from 'react-router';
import { formatRupiah } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { SnapshotLines, SnapshotTotals } from '#pos/cart/SnapshotLines.tsx';
import { readHandedSale } from '#pos/payment/phoneSale.ts';
import { useHandedOff } from '#pos/payment/useHandedOff.ts';
import { useSaleSteps } from '#pos/payment/useSaleSteps.ts';
import { StepHeader } from '#pos/StepHeader.tsx';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    keranjang: 'Keranjang',
    keranjangKosong: 'Keranjang kosong',
    tambahProduk: 'Tambah Produk',
    bayar: 'Bayar {amount}',
  },
  en: {
    keranjang: 'Cart',
    keranjangKosong: 'Cart is empty',
    tambahProduk: 'Add Product',
    bayar: 'Pay {amount}',
  },
} satisfies TextDictionary;

/** The handed-over cart once more, before it is paid. */
export default function PosCartPage() {
  const t = useT(TEXTS);
  const navigate = useNavigate();
  const { goOn, back } = useSaleSteps();
  const sale = useHandedOff(readHandedSale);
  const isMissing = sale?.state === 'sample';

  useEffect(() => {
    if (isMissing) navigate('/pos', { replace: true });
  }, [isMissing, navigate]);

  if (!sale || isMissing) return <main className="h-dvh bg-surface" />;
  const { cart, credit } = sale;
  return (
    <main className="flex h-dvh flex-col bg-surface">
      <StepHeader title={t('keranjang')} note={cart.invoiceNo} onBack={back} />
      {cart.items.length === 0 ? (
        <div className="flex flex-1 flex-col items-center justify-center gap-3 border-t border-line">
          <Icon name="solar:cart-large-2-linear" className="size-12 text-ink-faint" />
          <p className="text-section">{t('keranjangKosong')}</p>
          <Link to="/pos" className={buttonClass('primary')}>
            {t('tambahProduk')}
          </Link>
        </div>
      ) : (
        <>
          <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain border-t border-line">
            <SnapshotLines items={cart.items} />
          </div>
          <div className="border-t border-line px-4 pt-3 pb-safe">
            <SnapshotTotals cart={cart} />
            <Button
              look="primary"
              onClick={() => goOn('/pos/payment')}
              className="numeric my-3 h-13 w-full text-section"
            >
              {t('bayar', { amount: formatRupiah(credit?.downPayment ?? cart.total) })}
            </Button>
          </div>
        </>
      )}
    </main>
  );
}
