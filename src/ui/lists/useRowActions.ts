import { type TextDictionary, useT } from '#core/lang.tsx';
import type { ListScreenProps } from '#ui/lists/listScreenProps.ts';
import type { RowAction } from '#ui/lists/listTypes.ts';
import { useNounTexts } from '#ui/lists/nounTexts.ts';
import type { ChosenRows } from '#ui/lists/useChosenRows.ts';
import { ask } from '#ui/overlays/ask.ts';

const TEXTS = {
  id: { hapus: 'Hapus', aktifkan: 'Aktifkan', nonaktifkan: 'Nonaktifkan' },
  en: { hapus: 'Delete', aktifkan: 'Activate', nonaktifkan: 'Deactivate' },
} satisfies TextDictionary;

/** What can be done with a row: the page's own actions between the change of the record and its removal. */
export function useRowActions<Row, Filter extends string>(
  { list, noun, columns, actions, edit, remove, onOff, isFixed, rowName }: ListScreenProps<Row, Filter>,
  rowKey: (row: Row) => string,
  chosenRows: ChosenRows,
) {
  const t = useT(TEXTS);
  const fromNoun = useNounTexts(noun);

  const canEdit = (row: Row) => edit !== undefined && !isFixed?.(row) && (edit.allows?.(row) ?? true);

  const askToRemove = (row: Row) =>
    remove &&
    ask({
      title: (typeof remove.title === 'function' ? remove.title(row) : remove.title) ?? fromNoun('hapus'),
      description: remove.question?.(row) ?? fromNoun('yakinHapus', rowName(row)),
      run() {
        if (chosenRows.ids) chosenRows.set([rowKey(row)], false);
        remove.run(row);
      },
    });

  function actionsOf(row: Row): RowAction[] {
    if (isFixed?.(row)) return [];
    const found = [...(actions?.(row) ?? [])];
    if (onOff && !onOff.onCard && !(list.wide && columns)) {
      const isOn = onOff.isOn(row);
      found.unshift({
        label: t(isOn ? 'nonaktifkan' : 'aktifkan'),
        icon: 'solar:power-linear',
        onClick: () => onOff.write.mutate({ id: rowKey(row), isOn: !isOn }),
      });
    }
    if (edit && canEdit(row)) {
      const { label = fromNoun('edit'), hint = 'Edit' } = edit;
      const first = { label, hint, icon: 'solar:pen-2-linear' };
      found.unshift({ ...first, href: edit.href?.(row), onClick: () => edit.run?.(row) });
    }
    if (remove) {
      const { label = t('hapus') } = remove;
      const last = { label, hint: t('hapus'), icon: 'solar:trash-bin-trash-linear', danger: true };
      found.push({ ...last, onClick: () => askToRemove(row) });
    }
    return found;
  }

  return { canEdit, actionsOf: edit || actions || remove ? actionsOf : undefined };
}
