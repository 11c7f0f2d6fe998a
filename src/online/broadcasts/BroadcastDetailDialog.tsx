import { type TextDictionary, useT } from '#core/lang.tsx';
import { BroadcastFacts } from '#online/broadcasts/BroadcastFacts.tsx';
import { useBroadcastDetail } from '#online/broadcasts/useBroadcasts.ts';
import { Button } from '#ui/Button.tsx';
import { Loaded } from '#ui/Loaded.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = {
  id: {
    judul: 'Detail Broadcast',
    gagalMemuat: 'Gagal memuat detail broadcast',
    link: 'Link tujuan:',
    kirimUlang: 'Kirim Ulang',
    mengirim: 'Mengirim ulang…',
    riwayat: 'Riwayat Kirim Ulang',
    belumPernah: 'Belum pernah dikirim ulang.',
  },
  en: {
    judul: 'Broadcast Detail',
    gagalMemuat: 'Failed to load broadcast detail',
    link: 'Destination link:',
    kirimUlang: 'Resend',
    mengirim: 'Resending…',
    riwayat: 'Resend History',
    belumPernah: 'Never resent yet.',
  },
} satisfies TextDictionary;

/** One broadcast, whole; it can go out again. */
export function BroadcastDetailDialog({ id, onClose }: { id: string; onClose: () => void }) {
  const t = useT(TEXTS);
  const { query, resend, isResending } = useBroadcastDetail(id);

  return (
    <Modal
      isOpen
      onClose={onClose}
      title={t('judul')}
      footer={
        query.data && (
          <Button className="w-full" busy={isResending} onClick={resend}>
            {t(isResending ? 'mengirim' : 'kirimUlang')}
          </Button>
        )
      }
    >
      <Loaded query={query} failed={t('gagalMemuat')} rows={3}>
        {(broadcast) => (
          <div className="flex flex-col gap-3">
            {broadcast.imageUrl && (
              <img src={broadcast.imageUrl} alt="" className="max-h-48 w-full rounded-control object-cover" />
            )}
            <p className="text-section break-words">{broadcast.title}</p>
            <p className="text-body break-words whitespace-pre-line">{broadcast.message}</p>
            {broadcast.link && (
              <p className="text-small break-all text-ink-soft">
                {t('link')} {broadcast.link}
              </p>
            )}
            <BroadcastFacts delivery={broadcast} />
            <h3 className="mt-2 text-body font-semibold">{t('riwayat')}</h3>
            {broadcast.resends.length === 0 && <p className="text-small text-ink-soft">{t('belumPernah')}</p>}
            {broadcast.resends.map((one) => (
              <div key={one.id} className="rounded-control border border-line px-3 py-2">
                <BroadcastFacts delivery={one} />
              </div>
            ))}
          </div>
        )}
      </Loaded>
    </Modal>
  );
}
