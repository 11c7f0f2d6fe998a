import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type AppBuild, untilBuilt, type WhiteLabelNativeApp } from '#platform/apps/apps.ts';
import type { RunnableApp } from '#platform/apps/runnableApp.ts';
import { WhiteLabelAppRow } from '#platform/apps/WhiteLabelAppRow.tsx';
import { platformApi, WHITE_LABEL_APPS_KEY } from '#platform/platform.ts';
import { CardNote, FormCard } from '#ui/forms/FormCard.tsx';
import { Loaded } from '#ui/Loaded.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';

const TEXTS = {
  id: {
    judul: 'Aplikasi Merek White-Label',
    keterangan: 'Tiap merek punya app POS sendiri: package, nama, ikon, dan domainnya ikut merek itu.',
    gagal: 'Gagal memuat data',
    belumAda: 'Belum ada merek white-label yang punya domain.',
    belumAdaInfo: 'Isi Domain di Kelola White-Label dulu. App merek memuat panel dari domain itu.',
  },
  en: {
    judul: 'White-Label Brand Apps',
    keterangan: 'Each brand gets its own POS app: package, name, icon and domain follow that brand.',
    gagal: 'Failed to load data',
    belumAda: 'No white-label brand has a domain yet.',
    belumAdaInfo: 'Set a Domain in Manage White-Label first. The brand app loads its panel from that domain.',
  },
} satisfies TextDictionary;

const WhiteLabelAppForm = lazyPart(
  async () => (await import('#platform/apps/WhiteLabelAppForm.tsx')).WhiteLabelAppForm,
);

interface WhiteLabelAppsSectionProps {
  onBuild: (build: AppBuild) => void;
  onRun: (app: RunnableApp) => void;
}

/** The cashier apps of the white-label brands. */
export function WhiteLabelAppsSection({ onBuild, onRun }: WhiteLabelAppsSectionProps) {
  const t = useT(TEXTS);
  const [settingUp, setSettingUp] = useState<WhiteLabelNativeApp>();
  const query = useQuery({
    queryKey: WHITE_LABEL_APPS_KEY,
    queryFn: platformApi.listWhiteLabelApps,
    refetchInterval: ({ state }) => untilBuilt(state.data?.apps),
  });
  return (
    <FormCard title={t('judul')}>
      <CardNote>{t('keterangan')}</CardNote>
      <Loaded query={query} failed={t('gagal')} rows={2}>
        {({ apps = [], buildEnabled = false }) =>
          apps.length > 0 ? (
            <ul className="divide-y divide-line">
              {apps.map((app) => (
                <WhiteLabelAppRow
                  key={app.clientId}
                  app={app}
                  buildEnabled={buildEnabled}
                  onBuild={onBuild}
                  onRun={onRun}
                  onSettings={() => setSettingUp(app)}
                />
              ))}
            </ul>
          ) : (
            <div className="text-body">
              <p className="font-semibold">{t('belumAda')}</p>
              <p className="text-ink-soft">{t('belumAdaInfo')}</p>
            </div>
          )
        }
      </Loaded>
      {settingUp && <WhiteLabelAppForm app={settingUp} onClose={() => setSettingUp(undefined)} />}
    </FormCard>
  );
}
