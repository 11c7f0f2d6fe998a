import { formatDate } from '#core/dates.ts';
import type { ClientErrorReport } from '#core/errorReport.ts';
import { ClientErrorSourceBadge } from '#platform/clientErrors/ClientErrorSourceBadge.tsx';
import { Button } from '#ui/Button.tsx';
import { copyText } from '#ui/copyText.ts';
import { DetailCard, DetailPanel, DetailRow } from '#ui/overlays/DetailPanel.tsx';

interface ClientErrorPanelProps {
  report: ClientErrorReport;
  onClose: () => void;
}

/** One fault with all that helps to find it. */
export function ClientErrorPanel({ report, onClose }: ClientErrorPanelProps) {
  const { message, stackTrace, extra, appVersion } = report;
  return (
    <DetailPanel
      isOpen
      onClose={onClose}
      title={<ClientErrorSourceBadge source={report.source} />}
      subtitle={formatDate(report.createdAt, 'id', 'dateTime')}
      footer={
        <Button
          icon="solar:copy-linear"
          className="w-full"
          onClick={() => void copyText(JSON.stringify(report, null, 2), 'Laporan disalin')}
        >
          Salin laporan
        </Button>
      }
    >
      <DetailCard>
        <Output>{message}</Output>
      </DetailCard>
      <DetailCard>
        <DetailRow label="Toko">{report.storeSlug}</DetailRow>
        <DetailRow label="Halaman">{report.screen}</DetailRow>
        <DetailRow label="Customer ID">{report.customerId}</DetailRow>
        <DetailRow label="Platform">{report.platform}</DetailRow>
        <DetailRow label="Versi app">{appVersion && `v${appVersion}`}</DetailRow>
        <DetailRow label="Perangkat">
          {[report.deviceModel, report.osVersion].filter(Boolean).join(' · ')}
        </DetailRow>
      </DetailCard>
      {stackTrace && (
        <DetailCard title="Stack trace">
          <Output>{stackTrace}</Output>
        </DetailCard>
      )}
      {extra && Object.keys(extra).length > 0 && (
        <DetailCard title="Info tambahan">
          <Output>{JSON.stringify(extra, null, 2)}</Output>
        </DetailCard>
      )}
    </DetailPanel>
  );
}

function Output({ children }: { children: string }) {
  return (
    <pre className="max-h-96 overflow-y-auto font-mono text-caption wrap-anywhere whitespace-pre-wrap">
      {children}
    </pre>
  );
}
