import type { VariantType } from '#catalog/variantTypes.ts';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Badge } from '#ui/Badge.tsx';
import { ToggleChip } from '#ui/fields/ToggleChip.tsx';
import { IconButton } from '#ui/IconButton.tsx';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    semua: 'Semua',
    minDua: 'Min. 2 nilai',
    hapus: 'Hapus tipe {name}',
    palingSedikit: 'Minimal 2 nilai harus dipilih. Hapus tipe ini jika tidak diperlukan.',
    dihapus: 'Tipe varian ini sudah dihapus.',
  },
  en: {
    semua: 'All',
    minDua: 'Min. 2 values',
    hapus: 'Remove type {name}',
    palingSedikit: 'Minimum 2 values must be selected. Remove this type if not needed.',
    dihapus: 'This variant type was deleted.',
  },
} satisfies TextDictionary;

interface VariantTypePanelProps {
  /** Undefined when it no longer exists. */
  type: VariantType | undefined;
  valueIds: string[];
  onChange: (valueIds: string[]) => void;
  onRemove: () => void;
}

/** The values of a variant type that the product comes in. */
export function VariantTypePanel({ type, valueIds, onChange, onRemove }: VariantTypePanelProps) {
  const t = useT(TEXTS);
  const values = type?.values ?? [];
  const ticked = values.filter(({ id }) => valueIds.includes(id));
  const hasAll = values.length > 0 && ticked.length === values.length;

  function toggle(id: string) {
    if (!valueIds.includes(id)) return onChange([...valueIds, id]);
    if (ticked.length <= 2) return toast.warning(t('palingSedikit'));
    onChange(valueIds.filter((one) => one !== id));
  }

  return (
    <div
      className={cn(
        'flex flex-col gap-2 rounded-control border border-line p-3',
        ticked.length === 1 && 'border-warning',
      )}
    >
      <div className="flex items-center gap-2">
        <span className="text-body font-semibold">{type?.name ?? t('dihapus')}</span>
        {ticked.length === 1 && <Badge variant="warning" label={t('minDua')} />}
        <IconButton
          icon="solar:trash-bin-trash-linear"
          label={t('hapus', { name: type?.name ?? '' })}
          className="ml-auto"
          onClick={onRemove}
        />
      </div>
      <div className="flex flex-wrap gap-2">
        {values.length > 0 && (
          <ToggleChip
            isOn={hasAll}
            onClick={() =>
              hasAll ? toast.warning(t('palingSedikit')) : onChange(values.map(({ id }) => id))
            }
          >
            {t('semua')}
          </ToggleChip>
        )}
        {values.map(({ id, value }) => (
          <ToggleChip key={id} isOn={valueIds.includes(id)} onClick={() => toggle(id)}>
            {value}
          </ToggleChip>
        ))}
      </div>
    </div>
  );
}
