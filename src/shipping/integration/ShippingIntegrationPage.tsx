import { useRef, useState } from 'react';
import { dropvexLoginLink, dropvexPage, isStoreLinked } from '#shipping/dropvex.ts';
import { DropvexGuide } from '#shipping/integration/DropvexGuide.tsx';
import { DropvexStatusPanel } from '#shipping/integration/DropvexStatusPanel.tsx';
import { useDropvexActivation } from '#shipping/integration/useDropvexActivation.ts';
import { useDropvexStatus } from '#shipping/useDropvexStatus.ts';
import { Badge } from '#ui/Badge.tsx';
import { Button } from '#ui/Button.tsx';
import { Icon } from '#ui/Icon.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';
import { useHandoffOpener } from '#ui/useHandoffOpener.ts';
import { usePageTitle } from '#ui/usePageTitle.ts';

const DropvexConnectDialog = lazyPart(
  async () => (await import('#shipping/integration/DropvexConnectDialog.tsx')).DropvexConnectDialog,
);

/** Until the dialog has gone and the page can scroll again. */
const AFTER_DIALOG_MS = 350;

/** Links the store with the service that national expeditions, waybills and measured ways come from. */
export default function ShippingIntegrationPage() {
  const status = useDropvexStatus();
  const activation = useDropvexActivation();
  const { opening, open } = useHandoffOpener();
  const failureText = useFailureText();
  const [isDialogOpen, setDialogOpen] = useState(false);
  const keyField = useRef<HTMLInputElement>(null);
  usePageTitle('Dropvex. Pengiriman');

  function leadToKey() {
    setTimeout(() => {
      keyField.current?.scrollIntoView({ behavior: 'smooth', block: 'center' });
      keyField.current?.focus({ preventScroll: true });
    }, AFTER_DIALOG_MS);
  }

  return (
    <div className="mx-auto flex w-full max-w-4xl flex-col gap-6">
      <header className="flex flex-col items-start">
        <span className="flex size-12 items-center justify-center rounded-card bg-accent-soft text-accent">
          <Icon name="solar:delivery-linear" className="size-6" />
        </span>
        <p className="mt-4 flex items-center gap-2">
          <Badge label="Integrasi" />
          {status.data && (
            <Badge
              variant={status.data.connected ? 'success' : 'neutral'}
              label={status.data.connected ? 'Terhubung' : 'Belum aktif'}
            />
          )}
        </p>
        <h1 className="mt-2 text-hero text-balance">Dropvex. Pengiriman</h1>
        <p className="mt-2 max-w-2xl text-body text-ink-soft">
          Kirim paket multi-kurir (JNE, J&T, SiCepat, dll) langsung dari toko. Cek ongkir, buat resi,
          jadwalkan pickup, dan lacak tanpa daftar ke tiap ekspedisi.
        </p>
        {isStoreLinked(status.data) ? (
          <Button
            icon="solar:square-top-down-linear"
            busy={opening}
            className="mt-4 max-md:w-full"
            onClick={() =>
              void open(
                () => dropvexLoginLink(),
                dropvexPage('/login') ?? '',
                (reason) => toast.error(failureText(reason, 'Gagal membuka Dropvex.')),
                true,
              )
            }
          >
            {opening ? 'Membuka…' : 'Kelola koneksi Dropvex'}
          </Button>
        ) : (
          <Button
            look="primary"
            busy={activation.isRunning}
            disabled={status.isPending}
            className="mt-4 max-md:w-full"
            onClick={() => setDialogOpen(true)}
          >
            {activation.isRunning ? 'Mengaktifkan…' : 'Aktifkan Pengiriman Dropvex'}
          </Button>
        )}
      </header>
      <p className="max-w-2xl text-body">
        Dropvex menenagai pengiriman nasional di Toko Online Anda: satu integrasi untuk banyak kurir, ongkir
        at-cost tanpa markup. Cukup klik “Aktifkan”, akun & API key toko dibuatkan otomatis tanpa daftar
        manual. Setelah aktif, tinggal pakai dari alur pesanan yang sudah ada.
      </p>
      <DropvexStatusPanel
        status={status.data}
        isChecking={status.isFetching}
        onCheck={() => void status.refetch()}
        keyField={keyField}
      />
      <DropvexGuide />
      {isDialogOpen && (
        <DropvexConnectDialog
          registration={dropvexPage('/register')}
          onClose={() => setDialogOpen(false)}
          onActivate={(plan) => {
            setDialogOpen(false);
            void activation.start(plan);
          }}
          onHasAccount={() => {
            setDialogOpen(false);
            leadToKey();
          }}
        />
      )}
    </div>
  );
}
