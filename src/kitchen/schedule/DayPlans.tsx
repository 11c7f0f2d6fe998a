import { formatDate } from '#core/dates.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { PlanChip } from '#kitchen/schedule/PlanChip.tsx';
import type { SppgPlan } from '#kitchen/sppgRecords.ts';
import { Button } from '#ui/Button.tsx';
import { Modal } from '#ui/overlays/Modal.tsx';

const TEXTS = { id: { tambah: 'Tambah Jadwal' }, en: { tambah: 'Add Schedule' } } satisfies TextDictionary;

interface DayPlansProps {
  day: string;
  plans: SppgPlan[];
  onAdd: (day: string) => void;
  onEdit: (plan: SppgPlan) => void;
  onClose: () => void;
}

/** All that is planned for one day. */
export function DayPlans({ day, plans, onAdd, onEdit, onClose }: DayPlansProps) {
  const t = useT(TEXTS);
  const { lang } = useLang();
  return (
    <Modal
      isOpen
      onClose={onClose}
      title={formatDate(day, lang, 'long')}
      size="sm"
      footer={
        <Button icon="solar:add-circle-linear" className="w-full" onClick={() => onAdd(day)}>
          {t('tambah')}
        </Button>
      }
    >
      <div className="flex flex-col gap-2">
        {plans.map((plan) => (
          <PlanChip key={plan.id} plan={plan} onPress={() => onEdit(plan)} />
        ))}
      </div>
    </Modal>
  );
}
