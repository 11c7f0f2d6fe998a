import { type UseQueryResult, useQuery } from '@tanstack/react-query';
import { type ReactNode, useEffect, useState } from 'react';
import { useAuth } from '#core/session.ts';
import { EnablePushRow } from '#shell/notifications/EnablePushRow.tsx';
import { PushInit } from '#shell/notifications/PushInit.tsx';
import { CourierHeader } from '#shipping/courierApp/CourierHeader.tsx';
import { CourierTaskCard } from '#shipping/courierApp/CourierTaskCard.tsx';
import { byTrip, COURIER_HISTORY_KEY, courierApi } from '#shipping/courierApp/courierTasks.ts';
import { afterSteps } from '#shipping/courierApp/deliverySteps.ts';
import { useCourierTasks } from '#shipping/courierApp/useCourierTasks.ts';
import { useDeliverySteps } from '#shipping/courierApp/useDeliverySteps.ts';
import type { DeliveryTask } from '#shipping/delivery.ts';
import { EmptyState } from '#ui/EmptyState.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { Tabs } from '#ui/Tabs.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const FailedDeliveryForm = lazyPart(
  async () => (await import('#shipping/courierApp/FailedDeliveryForm.tsx')).FailedDeliveryForm,
);

const PUSH_TEXTS = {
  aktifkanPerangkat: 'Aktifkan notifikasi bunyi untuk tugas antar baru',
  diblokir:
    'Notifikasi diblokir browser — aktifkan lewat ikon gembok di address bar supaya tugas baru berbunyi.',
  toastDiaktifkan: 'Notifikasi tugas antar diaktifkan',
  toastTakDukung: 'Gagal mengaktifkan notifikasi',
};

const TABS = [
  { value: 'aktif', label: 'Aktif' },
  { value: 'riwayat', label: 'Riwayat' },
] as const;

/** The courier's own screen: what to bring where, and how it went. */
export default function CourierAppPage() {
  usePageTitle('Tugas Antar');
  const { isLoading } = useAuth();
  if (isLoading)
    return (
      <Frame>
        <LoadingState rows={6} />
      </Frame>
    );
  return <CourierApp />;
}

function Frame({ children }: { children: ReactNode }) {
  return (
    <div className="min-h-dvh bg-surface-muted pb-safe text-ink">
      <main className="mx-auto flex max-w-160 flex-col gap-4 px-4 pb-8">{children}</main>
    </div>
  );
}

function CourierApp() {
  const [tab, setTab] = useState<(typeof TABS)[number]['value']>('aktif');
  const isActive = tab === 'aktif';
  const { steps, isStuck, take } = useDeliverySteps();
  const tasks = useCourierTasks(isActive);
  const history = useQuery({
    queryKey: COURIER_HISTORY_KEY,
    queryFn: courierApi.history,
    select: ({ data }) => data,
    enabled: !isActive,
  });
  const [failing, setFailing] = useState<DeliveryTask>();
  // It is needed where there may be no network.
  useEffect(FailedDeliveryForm.preload, []);

  const cardOf = (task: DeliveryTask) => (
    <CourierTaskCard
      key={task.id}
      task={afterSteps(task, steps)}
      onStep={(name) => take(task.id, name)}
      onFail={() => setFailing(task)}
    />
  );

  return (
    <Frame>
      <PushInit />
      <CourierHeader hasUnsent={steps.length > 0}>
        <Tabs options={[...TABS]} value={tab} onChange={setTab} className="md:w-full" />
      </CourierHeader>
      <EnablePushRow texts={PUSH_TEXTS} />
      {isStuck && (
        <p role="status" className="rounded-control bg-warning-soft px-3 py-2.5 text-body text-warning">
          Belum ada sinyal. {steps.length} laporan tersimpan di HP dan terkirim sendiri nanti.
        </p>
      )}
      {isActive ? (
        <Tasks query={tasks} empty="Belum ada tugas antar">
          {(list) =>
            byTrip(list).map(({ id, tasks: together }) =>
              id ? (
                <li key={id}>
                  <h2 className="mb-2 text-body font-semibold text-ink-soft">
                    Satu trip · {together.length} pesanan
                  </h2>
                  <ul className="flex flex-col gap-3">{together.map(cardOf)}</ul>
                </li>
              ) : (
                together.map(cardOf)
              ),
            )
          }
        </Tasks>
      ) : (
        <Tasks query={history} empty="Belum ada riwayat">
          {(list) => list.map(cardOf)}
        </Tasks>
      )}
      {failing && (
        <FailedDeliveryForm
          task={failing}
          onSave={(note) => take(failing.id, 'fail', note)}
          onClose={() => setFailing(undefined)}
        />
      )}
    </Frame>
  );
}

interface TasksProps {
  query: Pick<UseQueryResult<DeliveryTask[]>, 'data' | 'isLoading' | 'refetch'>;
  empty: string;
  children: (tasks: DeliveryTask[]) => ReactNode;
}

function Tasks({ query: { data, isLoading, refetch }, empty, children }: TasksProps) {
  if (isLoading) return <LoadingState rows={6} />;
  if (!data) return <ErrorState message="Tugas belum termuat" onRetry={() => void refetch()} />;
  if (data.length === 0) return <EmptyState title={empty} />;
  return <ul className="flex flex-col gap-4">{children(data)}</ul>;
}
