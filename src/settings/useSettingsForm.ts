import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { useAuth } from '#core/session.ts';
import {
  changedFields,
  fieldsOn,
  type SettingsForm,
  savedFields,
  settingsBody,
  settingsFormOf,
  settingsProblem,
} from '#settings/settingsForm.ts';
import type { SettingsTabKey } from '#settings/settingsTabs.ts';
import { useStoreSettings } from '#settings/useStoreSettings.ts';
import { toast } from '#ui/toast.ts';
import { useSaving } from '#ui/useSaving.ts';

const TEXTS = {
  id: {
    namaKosong: 'Nama toko tidak boleh kosong',
    tarifSalah: 'Isi tarif PPN antara 0 dan 100 persen',
  },
  en: {
    namaKosong: "The store's name cannot be empty",
    tarifSalah: 'Enter a VAT rate between 0 and 100 percent',
  },
} satisfies TextDictionary;

/** The store's settings as they are stored, with what the user has changed in them and not yet saved. */
export function useSettingsForm(tab: SettingsTabKey, visible: SettingsTabKey[]) {
  const t = useT(TEXTS);
  const store = useStoreSettings();
  const { refreshUser } = useAuth();
  const [edits, setEdits] = useState<Partial<SettingsForm>>({});
  const stored = settingsFormOf(store.settings, store.profile);
  const form: SettingsForm = { ...stored, ...edits };
  const fields = savedFields(tab, visible);

  async function send() {
    if (tab === 'toko') {
      await store.saveProfile({ name: form.storeName });
      // The name stands in the menu too.
      void refreshUser().catch(() => {});
    } else {
      // The rest goes along as the store has it now: another device may have changed it since this screen opened.
      const { data = store.settings } = await store.refetchSettings();
      await store.saveSettings(settingsBody(fields, { ...settingsFormOf(data), ...edits }));
    }
    const isSent = (field: string, value: unknown) =>
      fields.includes(field as keyof SettingsForm) && value === edits[field as keyof SettingsForm];
    setEdits((now) =>
      Object.fromEntries(Object.entries(now).filter(([field, value]) => !isSent(field, value))),
    );
  }
  const { saving, start } = useSaving(send, () => {});

  return {
    form,
    set: (changed: Partial<SettingsForm>) => setEdits((now) => ({ ...now, ...changed })),
    store,
    saving,
    /** The save would change something. */
    isChanged: changedFields(fields, form, stored).length > 0,
    isTabChanged: (one: SettingsTabKey) => changedFields(fieldsOn(one), form, stored).length > 0,
    save() {
      const problem = settingsProblem(fields, form);
      if (problem) toast.error(t(problem));
      else void start();
    },
  };
}

export type SettingsFormState = Pick<ReturnType<typeof useSettingsForm>, 'form' | 'set'>;
