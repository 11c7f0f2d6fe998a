import { Link } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type DropvexStatus, dropvexLoginLink, dropvexPage, isStoreLinked } from '#shipping/dropvex.ts';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';
import { useHandoffOpener } from '#ui/useHandoffOpener.ts';

const TEXTS = {
  id: {
    distanceWarnTitle: 'Kurir per jarak belum aktif di Toko Online',
    distanceWarnDesc:
      'Ongkir berdasarkan jarak dihitung lewat Dropvex. Selama toko belum terhubung, kurir ini tidak muncul di halaman checkout pelanggan & ongkirnya tidak dihitung. Hubungkan Dropvex untuk mengaktifkannya.',
    hubungkanPengiriman: 'Hubungkan pengiriman',
    creditWarnTitle: 'Kredit Peta habis. Kurir per jarak tidak muncul',
    creditWarnDesc:
      'Ongkir per jarak dihitung memakai Kredit Peta. Saat kredit 0, kurir per-jarak tidak muncul di checkout pelanggan (kurir & ekspedisi lain tetap jalan). Isi Kredit Peta untuk mengaktifkannya kembali.',
    isiKredit: 'Isi Kredit Peta',
    membuka: 'Membuka…',
    gagalMembuka: 'Gagal membuka Dropvex.',
  },
  en: {
    distanceWarnTitle: "Distance courier isn't active in your Online Store yet",
    distanceWarnDesc:
      "Distance-based rates are calculated via Dropvex. Until your store is connected, this courier won't appear at customer checkout and its rate won't be calculated. Connect Dropvex to enable it.",
    hubungkanPengiriman: 'Connect shipping',
    creditWarnTitle: 'Map Credits empty. Distance courier is hidden',
    creditWarnDesc:
      "Distance-based rates use Map Credits. At 0 credits, the distance courier won't appear at customer checkout (other couriers still work). Top up Map Credits to re-enable it.",
    isiKredit: 'Top up Map Credits',
    membuka: 'Opening…',
    gagalMembuka: "Couldn't open Dropvex.",
  },
} satisfies TextDictionary;

const MAP_CREDITS_PAGE = '/dashboard/kredit-peta';

/** Why buyers don't see the couriers that are priced by distance; nothing when they do. */
export function DistanceWarning({ status }: { status?: DropvexStatus }) {
  const t = useT(TEXTS);
  const { opening, open } = useHandoffOpener();
  const failureText = useFailureText();
  const isLinked = isStoreLinked(status);
  if (isLinked && (status?.account?.mapCredits ?? 0) > 0) return null;
  return (
    <div className="flex flex-col items-start gap-3 rounded-control bg-warning-soft p-3 text-small">
      <div>
        <p className="font-semibold text-warning">{t(isLinked ? 'creditWarnTitle' : 'distanceWarnTitle')}</p>
        <p className="mt-0.5">{t(isLinked ? 'creditWarnDesc' : 'distanceWarnDesc')}</p>
      </div>
      {isLinked ? (
        <Button
          disabled={opening}
          onClick={() =>
            void open(
              () => dropvexLoginLink(MAP_CREDITS_PAGE),
              dropvexPage('/login') ?? '',
              (reason) => toast.error(failureText(reason, t('gagalMembuka'))),
            )
          }
        >
          {t(opening ? 'membuka' : 'isiKredit')}
        </Button>
      ) : (
        <Link to="/integrasi/pengiriman" className={buttonClass('secondary')}>
          {t('hubungkanPengiriman')}
        </Link>
      )}
    </div>
  );
}
