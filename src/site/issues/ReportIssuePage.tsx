import { useState } from 'react';
import { IssueForm } from '#site/issues/IssueForm.tsx';
import { IssueHistory } from '#site/issues/IssueHistory.tsx';
import type { IssueReport } from '#site/issues/issueReports.ts';
import { Icon } from '#ui/Icon.tsx';
import { toast } from '#ui/overlays/toast.ts';
import { PageHead } from '#ui/PageHead.tsx';

/** Tells the platform's developers of a fault or a wish, and shows what became of earlier ones. */
export default function ReportIssuePage() {
  const [sent, setSent] = useState<IssueReport>();

  function confirm(ticket: IssueReport) {
    setSent(ticket);
    toast.success(`Tiket ${ticket.taskKey} berhasil dibuat`);
  }

  return (
    <div className="flex flex-col gap-4">
      <PageHead
        title="Lapor Masalah"
        description="Laporan masuk langsung sebagai tiket ke tim dev/QA internal."
      />
      <div className="flex max-w-3xl flex-col gap-4">
        {sent && (
          <output className="flex gap-3 rounded-card bg-success-soft p-4">
            <Icon name="solar:check-circle-bold" className="text-success" />
            <span>
              <b className="block">Tiket {sent.taskKey} berhasil dibuat.</b>
              Tim kami akan segera menindaklanjuti. Cek statusnya di riwayat di bawah.
            </span>
          </output>
        )}
        <IssueForm onSent={confirm} />
        <IssueHistory />
      </div>
    </div>
  );
}
