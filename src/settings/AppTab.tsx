import { DailySummaryCard } from '#settings/DailySummaryCard.tsx';
import { InstallCard } from '#settings/InstallCard.tsx';
import { OfflineModeCard } from '#settings/OfflineModeCard.tsx';
import { PushCard } from '#settings/PushCard.tsx';
import type { SettingsFormState } from '#settings/useSettingsForm.ts';
import { VersionCard } from '#settings/VersionCard.tsx';

/** The app on this device, and what it sends. Each control acts at once. */
export function AppTab(state: SettingsFormState) {
  return (
    <div className="grid items-start gap-4 lg:grid-cols-2">
      <div className="flex flex-col gap-4">
        <PushCard />
        <OfflineModeCard />
        <DailySummaryCard {...state} />
      </div>
      <div className="flex flex-col gap-4">
        <InstallCard />
        <VersionCard />
      </div>
    </div>
  );
}
