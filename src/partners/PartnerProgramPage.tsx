import { useState } from 'react';
import { toNumberOrNull } from '#core/money.ts';
import { ProgramClosed } from '#partners/ProgramClosed.tsx';
import { useMyWhiteLabelApplication, useWhitelabelPublicStatus } from '#partners/useMyWhiteLabel.ts';
import { Loaded } from '#ui/Loaded.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { PageHead } from '#ui/PageHead.tsx';

const waiting = <LoadingState rows={4} />;
const PartnerProgramIntro = lazyPart(
  async () => (await import('#partners/PartnerProgramIntro.tsx')).PartnerProgramIntro,
  waiting,
);
const PartnerApplicationForm = lazyPart(
  async () => (await import('#partners/PartnerApplicationForm.tsx')).PartnerApplicationForm,
  waiting,
);
const ApplicationView = lazyPart(
  async () => (await import('#partners/ApplicationView.tsx')).ApplicationView,
  waiting,
);

const USUAL_PERCENT = 35;

/** A shop becomes the partner of the platform under a brand of its own, and follows what the brand earns. */
export default function PartnerProgramPage() {
  const { application, applyOpen, applyClosedReason, apply, cancel, updateTax } =
    useMyWhiteLabelApplication();
  const { data: status } = useWhitelabelPublicStatus();
  const [isApplying, setApplying] = useState(false);

  return (
    <div className="flex flex-col gap-4">
      <PageHead
        title="Jadi Mitra White-Label"
        description="Jalankan merek Anda sendiri di atas platform Kalvoro"
      />
      <Loaded query={application} failed="Gagal memuat pengajuan" mayBeNone rows={4}>
        {(mine) => {
          if (mine && !isApplying)
            return (
              <ApplicationView
                application={mine}
                cancel={cancel}
                onSaveTax={updateTax.mutateAsync}
                onApplyAgain={() => setApplying(true)}
              />
            );
          if (!applyOpen) return <ProgramClosed reason={applyClosedReason} />;
          if (!isApplying)
            return (
              <PartnerProgramIntro
                commissionPct={toNumberOrNull(status?.commissionPct) ?? USUAL_PERCENT}
                onStart={() => setApplying(true)}
              />
            );
          return (
            <PartnerApplicationForm
              onSend={async (body) => {
                await apply.mutateAsync(body);
                setApplying(false);
              }}
            />
          );
        }}
      </Loaded>
    </div>
  );
}
