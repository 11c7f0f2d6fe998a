import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type AskedGroup, MASTER_LEVELS } from '#ppob/catalog/masterLevels.ts';
import { TextField } from '#ui/fields/TextField.tsx';
import { FormDialog } from '#ui/forms/FormDialog.tsx';

const TEXTS = {
  id: {
    tambah: 'Tambah {noun}',
    ubah: 'Ubah {noun}',
    induk: '{noun} induk: {name}',
    nama: 'Nama {noun}',
    wajib: 'Nama {noun} wajib diisi',
  },
  en: {},
} satisfies TextDictionary;

interface MasterGroupFormProps {
  asked: AskedGroup;
  onSave: (name: string) => Promise<unknown>;
  onClose: () => void;
}

export function MasterGroupForm({ asked, onSave, onClose }: MasterGroupFormProps) {
  const t = useT(TEXTS);
  const { level, group, parent } = asked;
  const { noun, example } = MASTER_LEVELS[level]!;
  const [name, setName] = useState(group?.name ?? '');
  return (
    <FormDialog
      title={t(group ? 'ubah' : 'tambah', { noun })}
      size="sm"
      problem={() => (name.trim() ? undefined : { field: 'name', text: t('wajib', { noun }) })}
      onSave={() => onSave(name.trim())}
      onClose={onClose}
    >
      {parent && (
        <p className="text-small text-ink-soft">
          {t('induk', { noun: MASTER_LEVELS[parent.level]!.noun, name: parent.name })}
        </p>
      )}
      <TextField
        label={t('nama', { noun })}
        name="name"
        value={name}
        onChange={setName}
        placeholder={example}
        required
        autoFocus
      />
    </FormDialog>
  );
}
