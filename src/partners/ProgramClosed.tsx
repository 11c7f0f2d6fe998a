import { StateCard } from '#partners/StateCard.tsx';

export function ProgramClosed({ reason }: { reason?: string | null }) {
  return (
    <StateCard icon="solar:lock-keyhole-bold-duotone" title="Program Mitra Belum Dibuka">
      <p className="text-ink-soft">
        {reason || 'Program mitra belum dibuka'}. Hubungi tim kami untuk info jadwal berikutnya.
      </p>
    </StateCard>
  );
}
