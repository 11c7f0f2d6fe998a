import type { WhiteLabelClient } from '#partners/whiteLabel.ts';
import { BrandStatusBadge } from '#platform/brands/BrandStatusBadge.tsx';
import { WHITE_LABEL_KEY, whiteLabelApi } from '#platform/brands/brands.ts';
import { CardNote, FormCard } from '#ui/forms/FormCard.tsx';
import { useDecisions } from '#ui/lists/useDecisions.tsx';

/** Whether a brand is in service; it can be taken out of it, for a time or for good. */
export function BrandStatusCard({ brand }: { brand: WhiteLabelClient }) {
  const decide = useDecisions(WHITE_LABEL_KEY);
  const { id, name, status } = brand;
  const done = 'White-label diperbarui';
  return (
    <FormCard title="Status" aside={<BrandStatusBadge status={status} />}>
      {status === 'pending_review' && <CardNote>Putuskan pengajuannya di tab Pengajuan.</CardNote>}
      {status === 'active' &&
        decide.buttons([
          {
            label: 'Nonaktifkan',
            icon: 'solar:forbidden-circle-linear',
            danger: true,
            title: `Nonaktifkan "${name}"?`,
            about: 'Alamat merek tidak bisa dibuka. Toko & datanya tetap ada.',
            run: () => whiteLabelApi.update(id, { status: 'inactive' }),
            done,
          },
        ])}
      {status === 'inactive' &&
        decide.buttons([
          {
            label: 'Tutup Selamanya',
            icon: 'solar:trash-bin-trash-linear',
            danger: true,
            title: `Tutup "${name}" selamanya?`,
            about: 'Domain dan akun merek dimatikan, dan tidak bisa dinyalakan lagi.',
            run: () => whiteLabelApi.cleanup(id),
            done: 'Merek dibersihkan',
          },
          {
            label: 'Aktifkan',
            icon: 'solar:check-circle-linear',
            title: `Aktifkan "${name}"?`,
            about: 'Alamat merek bisa dibuka lagi.',
            run: () => whiteLabelApi.update(id, { status: 'active' }),
            done,
          },
        ])}
    </FormCard>
  );
}
