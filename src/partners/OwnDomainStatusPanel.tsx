import { NameserverList } from '#online/setup/NameserverList.tsx';
import { useMyDomainStatus } from '#partners/useMyWhiteLabel.ts';
import { NoticePanel } from '#ui/NoticePanel.tsx';

/** Whether the partner's own domain already leads to the brand, and what is to be done until then. */
export function OwnDomainStatusPanel({ domain }: { domain: string }) {
  const { data } = useMyDomainStatus();
  if (!data) return <NoticePanel icon="solar:refresh-linear" title="Mengecek status domain…" />;
  if (data.status !== 'pending')
    return (
      <NoticePanel icon="solar:check-circle-bold" tone="success" title="Domain aktif">
        <p className="break-words">{domain} sudah tersambung.</p>
      </NoticePanel>
    );
  return (
    <NoticePanel icon="solar:clock-circle-linear" tone="warning" title="Menunggu pengalihan domain">
      <p>
        Arahkan nameserver domain <b>{domain}</b> ke:
      </p>
      <NameserverList names={data.nameservers ?? []} />
      <p>Aktif otomatis setelah nameserver berpindah (bisa beberapa jam).</p>
    </NoticePanel>
  );
}
