import { useState } from 'react';
import { formatNumber } from '#core/format.ts';
import type { WhiteLabelClient } from '#partners/whiteLabel.ts';
import { WHITE_LABEL_KEY, whiteLabelApi } from '#platform/brands/brands.ts';
import { DecimalInput } from '#ui/fields/DecimalInput.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { SwitchLine } from '#ui/fields/SwitchLine.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';
import { useWrite } from '#ui/forms/useRecordWrites.ts';

interface ApproveApplicationModalProps {
  brand: WhiteLabelClient;
  usualPercent: number;
  onClose: () => void;
}

/** Makes a shop a partner, with its share of what the brand's stores pay. */
export function ApproveApplicationModal({ brand, usualPercent, onClose }: ApproveApplicationModalProps) {
  const [typed, setTyped] = useState<number | null>(usualPercent);
  const [isForFree, setForFree] = useState(false);
  const commissionPct = typed ?? 0;
  const approve = useWrite(whiteLabelApi.approve, WHITE_LABEL_KEY, {
    done: 'Pengajuan disetujui, merek aktif',
    untilRead: true,
  });
  return (
    <FormDialog
      size="sm"
      title="Setujui pengajuan"
      saveLabel="Setujui"
      problem={() =>
        commissionPct === 0 && !isForFree
          ? { field: 'percent', text: 'Isi komisinya, atau nyalakan "Tanpa komisi"' }
          : undefined
      }
      onSave={() => approve.mutateAsync({ id: brand.id, commissionPct })}
      onClose={onClose}
      summary={
        <p className="numeric font-semibold">
          {commissionPct === 0 ? 'Tanpa komisi' : `Komisi ${formatNumber(commissionPct)}%`}
        </p>
      }
    >
      <p className="text-pretty text-ink-soft">
        "{brand.name}" langsung aktif. Toko induk, akun admin, dan domainnya disiapkan otomatis.
      </p>
      <FormField label="Komisi (%)" name="percent">
        <DecimalInput value={typed} onChange={setTyped} max={100} suffix="%" />
      </FormField>
      {commissionPct === 0 && (
        <SwitchLine
          label="Tanpa komisi"
          note="Mitra tidak mendapat bagian dari langganan toko di mereknya."
          checked={isForFree}
          onChange={setForFree}
        />
      )}
    </FormDialog>
  );
}
