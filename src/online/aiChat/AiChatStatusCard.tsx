import type { AiChatStatus } from '#online/aiChat.ts';
import { Button } from '#ui/Button.tsx';
import { Icon } from '#ui/Icon.tsx';

interface AiChatStatusCardProps {
  /** Unknown until a check has succeeded. */
  status?: AiChatStatus;
  isChecking: boolean;
  onCheck: () => void;
  isActivating: boolean;
  onActivate: () => void;
}

/** Whether the store is linked with the service, and the way there. */
export function AiChatStatusCard({
  status,
  isChecking,
  onCheck,
  isActivating,
  onActivate,
}: AiChatStatusCardProps) {
  const look = 'rounded-card border border-line bg-surface p-4 text-body shadow-card md:p-5';
  if (!status && isChecking) return <p className={look}>Memeriksa koneksi ke Replyza…</p>;
  return (
    <section className={`${look} flex flex-col gap-3`}>
      <div className="flex items-center gap-2">
        {status ? (
          <span aria-hidden className="size-2 rounded-full bg-ink-faint" />
        ) : (
          <Icon name="solar:danger-triangle-linear" className="text-danger" />
        )}
        <span className="min-w-0 flex-1 font-semibold">
          {status ? 'Belum aktif untuk toko ini' : 'Gagal memeriksa status.'}
        </span>
        <Button disabled={isChecking} onClick={onCheck}>
          {isChecking ? 'Memeriksa…' : 'Cek ulang'}
        </Button>
      </div>
      {status && (
        <>
          <p className="text-ink-soft">
            Aktifkan sekali-klik. Akun Replyza dibuat dari data tokomu (SSO), lalu tinggal scan QR WhatsApp
            dan AI langsung mulai membalas.
          </p>
          {status.error && <p className="text-small text-ink-soft">({status.error})</p>}
          <Button look="primary" busy={isActivating} onClick={onActivate} className="w-full md:w-fit">
            {isActivating ? 'Menyiapkan…' : 'Aktifkan Replyza'}
            {!isActivating && <Icon name="solar:arrow-right-linear" />}
          </Button>
        </>
      )}
    </section>
  );
}
