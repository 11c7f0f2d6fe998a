import { useNavigate } from 'react-router';
import { formatNumber } from '#core/format.ts';
import { useT } from '#core/lang.tsx';
import { openLink } from '#core/openLink.ts';
import { DASHBOARD_TEXTS } from '#reports/dashboard/dashboardTexts.ts';
import { NotificationRow } from '#shell/notifications/NotificationRow.tsx';
import { useStoreNotifications } from '#shell/notifications/useStoreNotifications.ts';
import { Badge } from '#ui/Badge.tsx';
import { ErrorState } from '#ui/ErrorState.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';
import { ReportCard } from '#ui/report/ReportCard.tsx';
import { useFailureText } from '#ui/useFailureText.ts';

const MOST_SHOWN = 3;

/** The store's unread messages: orders that wait, goods that ran out. */
export function ToDoCard() {
  const t = useT(DASHBOARD_TEXTS);
  const failureText = useFailureText();
  const navigate = useNavigate();
  const { items, unread: count, isLoading, error, refetch, markRead } = useStoreNotifications();
  const unread = items.filter(({ isRead }) => !isRead).slice(0, MOST_SHOWN);
  return (
    <ReportCard
      title={t('perluDikerjakan')}
      aside={count > MOST_SHOWN && <Badge label={formatNumber(count)} variant="info" />}
    >
      {isLoading && <LoadingState rows={1} />}
      {error && (
        <ErrorState message={failureText(error, t('gagalPerluDikerjakan'))} onRetry={() => void refetch()} />
      )}
      {!isLoading && !error && unread.length === 0 && <p className="text-ink-soft">{t('semuaBeres')}</p>}
      {unread.length > 0 && (
        <ul className="-mt-2">
          {unread.map((item) => (
            <li key={item.id}>
              <NotificationRow
                item={item}
                onOpen={() => {
                  markRead(item.id);
                  openLink(item.link, navigate);
                }}
              />
            </li>
          ))}
        </ul>
      )}
    </ReportCard>
  );
}
