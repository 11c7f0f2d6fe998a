import { type TextDictionary, useT } from '#core/lang.tsx';
import { type Grouped, groupPath, nominalOf, typedGroups } from '#ppob/catalog/catalogRows.ts';
import type { PpobCatalogRow, PpobRowChange } from '#ppob/catalog/ppobCatalog.ts';
import type { CellPlace } from '#ui/cells/cellMoves.ts';
import { ComboCell, MoneyCell, TextCell } from '#ui/cells/lazyCells.tsx';

const TEXTS = {
  id: { kategori: 'Kategori', nama: 'Nama', nominal: 'Nominal', opsional: 'opsional' },
  en: {},
} satisfies TextDictionary;

type Change = Pick<PpobRowChange, 'category' | 'operator' | 'subOperator' | 'name' | 'nominal'>;

interface ProductCellProps {
  row: Grouped & Pick<PpobCatalogRow, 'id' | 'name' | 'nominal'>;
  place: CellPlace;
  save: (change: { id: string; body: Change }) => Promise<unknown>;
}

/** Where a product is filed, as one path: "PULSA > TELKOMSEL". */
export function GroupPathCell({ row, place, save, paths }: ProductCellProps & { paths: string[] }) {
  const t = useT(TEXTS);
  return (
    <ComboCell
      place={place}
      label={`${t('kategori')} ${row.name}`}
      options={paths}
      free
      value={groupPath(row)}
      onCommit={(text) => {
        const groups = typedGroups(text, row);
        return groups !== undefined && save({ id: row.id, body: groups });
      }}
      className="text-small"
    />
  );
}

export function NameCell({ row, place, save }: ProductCellProps) {
  const t = useT(TEXTS);
  return (
    <TextCell
      place={place}
      label={`${t('nama')} ${row.name}`}
      value={row.name}
      title={row.name}
      onCommit={(text) => text.trim() !== '' && save({ id: row.id, body: { name: text.trim() } })}
    />
  );
}

export function NominalCell({ row, place, save }: ProductCellProps) {
  const t = useT(TEXTS);
  return (
    <MoneyCell
      place={place}
      label={`${t('nominal')} ${row.name}`}
      value={nominalOf(row)}
      placeholder={t('opsional')}
      onCommit={(nominal) => nominal !== nominalOf(row) && save({ id: row.id, body: { nominal } })}
    />
  );
}
