import { useState } from 'react';
import { useNavigate } from 'react-router';
import { useAllCategories } from '#catalog/useAllCategories.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { PriceRuleAdjustment } from '#pricing/PriceRuleAdjustment.tsx';
import { PriceRuleConditionFields } from '#pricing/PriceRuleConditionFields.tsx';
import { PriceRuleLimits } from '#pricing/PriceRuleLimits.tsx';
import { PriceRuleSimulation } from '#pricing/PriceRuleSimulation.tsx';
import {
  adjustmentOf,
  type PriceRuleFormState,
  priceRuleFormOf,
  priceRuleInputOf,
  priceRuleProblem,
} from '#pricing/priceRuleForm.ts';
import type { PriceRule } from '#pricing/priceRules.ts';
import { ScopePicker } from '#pricing/ScopePicker.tsx';
import { StatusCard } from '#pricing/StatusCard.tsx';
import { useSavePriceRule } from '#pricing/usePriceRules.ts';
import { CurrencyInput } from '#ui/CurrencyInput.tsx';
import { FieldNote } from '#ui/FieldNote.tsx';
import { FormField } from '#ui/FormField.tsx';
import { FormCard, FormPage } from '#ui/FormPage.tsx';
import { inputClass } from '#ui/inputClass.ts';
import { toast } from '#ui/toast.ts';

const TEXTS = {
  id: {
    breadcrumb: 'Harga Dinamis',
    editRule: 'Edit Aturan Harga',
    tambahRule: 'Tambah Aturan Harga',
    simpan: 'Simpan Aturan',
    infoDasar: 'Informasi Dasar',
    namaAturan: 'Nama Aturan',
    placeholderNama: 'cth. Surge Jam Sibuk +20%',
    hintNama: 'Nama internal untuk mengenali aturan ini.',
    prioritas: 'Prioritas',
    hintPrioritas: 'Angka lebih besar menang saat beberapa aturan cocok (kecuali digabung).',
    hintStatus: 'Aturan hanya berjalan bila aktif.',
    cakupan: 'Cakupan Produk',
    scopeAllDesc: 'Berlaku untuk seluruh produk toko',
    pilihProdukTitle: 'Pilih Produk untuk Aturan',
    errNama: 'Nama aturan tidak boleh kosong.',
    errNilai: 'Isi besar penyesuaian dengan angka lebih dari 0.',
    errKategori: 'Pilih minimal 1 kategori.',
    errProduk: 'Pilih minimal 1 produk.',
    errStok: 'Isi nilai stok yang valid.',
    errJam: 'Lengkapi jam mulai & selesai pada setiap baris jendela jam.',
  },
  en: {
    breadcrumb: 'Dynamic Pricing',
    editRule: 'Edit Price Rule',
    tambahRule: 'Add Price Rule',
    simpan: 'Save Rule',
    infoDasar: 'Basic Information',
    namaAturan: 'Rule Name',
    placeholderNama: 'e.g. Peak Hour Surge +20%',
    hintNama: 'Internal name to recognize this rule.',
    prioritas: 'Priority',
    hintPrioritas: 'Higher number wins when multiple rules match (unless stacked).',
    hintStatus: 'The rule only runs while active.',
    cakupan: 'Product Scope',
    scopeAllDesc: 'Applies to every product in the store',
    pilihProdukTitle: 'Select Products for Rule',
    errNama: 'Rule name cannot be empty.',
    errNilai: 'Enter an adjustment amount greater than 0.',
    errKategori: 'Select at least 1 category.',
    errProduk: 'Select at least 1 product.',
    errStok: 'Enter a valid stock value.',
    errJam: 'Complete start & end time on every time window row.',
  },
} satisfies TextDictionary;

const LIST = '/harga-dinamis';

/** Adds a price rule, or changes the given one. */
export function PriceRuleForm({ rule }: { rule?: PriceRule }) {
  const t = useT(TEXTS);
  const navigate = useNavigate();
  const { categories } = useAllCategories();
  const save = useSavePriceRule(rule?.id);
  const [form, setForm] = useState(() => priceRuleFormOf(rule));
  const set = (changed: Partial<PriceRuleFormState>) => setForm({ ...form, ...changed });

  function submit() {
    const problem = priceRuleProblem(form);
    if (problem) return toast.error(t(problem));
    save.mutate(priceRuleInputOf(form, categories), {
      // In the form's place in the history, so that Back doesn't open it again.
      onSuccess: () => void navigate(LIST, { replace: true }),
    });
  }

  return (
    <FormPage
      title={t(rule ? 'editRule' : 'tambahRule')}
      parentLabel={t('breadcrumb')}
      parentHref={LIST}
      saveLabel={t('simpan')}
      saving={save.isPending}
      onSave={submit}
    >
      <div className="grid items-start gap-4 lg:grid-cols-5">
        <div className="flex min-w-0 flex-col gap-4 lg:col-span-3">
          <FormCard title={t('infoDasar')}>
            <FormField label={t('namaAturan')} required>
              <input
                value={form.name}
                onChange={(event) => set({ name: event.target.value })}
                placeholder={t('placeholderNama')}
                autoComplete="off"
                className={inputClass}
              />
              <FieldNote>{t('hintNama')}</FieldNote>
            </FormField>
            <FormField label={t('prioritas')}>
              <CurrencyInput
                prefix={null}
                value={form.priority}
                onChange={(priority) => set({ priority })}
                className="max-w-40"
              />
              <FieldNote>{t('hintPrioritas')}</FieldNote>
            </FormField>
          </FormCard>
          <PriceRuleAdjustment form={form} onChange={set} />
          <FormCard title={t('cakupan')}>
            <ScopePicker
              label={t('cakupan')}
              value={form.covers}
              onChange={(covers) => set({ covers })}
              allDescription={t('scopeAllDesc')}
              pickerTitle={t('pilihProdukTitle')}
            />
          </FormCard>
          <PriceRuleConditionFields form={form} onChange={set} />
        </div>
        <div className="flex min-w-0 flex-col gap-4 lg:col-span-2">
          <StatusCard
            note={t('hintStatus')}
            isActive={form.isActive}
            onChange={(isActive) => set({ isActive })}
          />
          <PriceRuleSimulation rule={adjustmentOf(form)} />
          <PriceRuleLimits form={form} onChange={set} />
        </div>
      </div>
    </FormPage>
  );
}
