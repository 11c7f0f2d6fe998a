import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { useAuth } from '#core/session.ts';
import { PrintSheet } from '#printing/PrintSheet.tsx';
import type { ServiceTicket } from '#repair/serviceTickets.ts';
import { technicianSharePaper, technicianShareTitle } from '#repair/technicianSharePaper.ts';
import { useServiceTechnicians } from '#repair/useServiceTickets.ts';
import { Loaded } from '#ui/Loaded.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = {
  id: { gagal: 'Gagal memuat data' },
  en: { gagal: 'Failed to load data' },
} satisfies TextDictionary;

/** The receipt of a technician's share, to print or to save. */
export function ServiceShareReceipt({ ticket, onClose }: { ticket: ServiceTicket; onClose: () => void }) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  const { user } = useAuth();
  const technicians = useServiceTechnicians();
  const title = technicianShareTitle(lang);
  // Nobody signs for a technician whose name is only on its way.
  if (!technicians.data)
    return (
      <Modal isOpen onClose={onClose} title={title} size="xl">
        <Loaded query={technicians} failed={t('gagal')}>
          {() => null}
        </Loaded>
      </Modal>
    );
  const technicianName = technicians.data.find(({ id }) => id === ticket.employeeId)?.name ?? '-';
  const paper = technicianSharePaper(ticket, { storeName: user?.store?.name ?? '', technicianName }, lang);
  return <PrintSheet title={title} paper={paper} onClose={onClose} />;
}
