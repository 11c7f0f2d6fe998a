import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { BankFields } from '#payments/kalpay/BankFields.tsx';
import { BusinessStep } from '#payments/kalpay/BusinessStep.tsx';
import { DocumentsStep } from '#payments/kalpay/DocumentsStep.tsx';
import { buildChecklist, isOtherName } from '#payments/kalpay/registration.ts';
import { SubmitStep } from '#payments/kalpay/SubmitStep.tsx';
import { useKalpaySaveDraft, useKalpaySubmit } from '#payments/kalpay/useKalpay.ts';
import { ENTITY_LABELS, type EntityType, type KalpayMerchant, type Registration } from '#payments/kalpay.ts';
import { Button } from '#ui/Button.tsx';
import { ChoiceCards } from '#ui/fields/ChoiceCards.tsx';
import { LeaveGuard } from '#ui/forms/LeaveGuard.tsx';
import { StepBar } from '#ui/forms/StepBar.tsx';
import { useEdits } from '#ui/forms/useEdits.ts';
import { useFormSubmit } from '#ui/forms/useFormSubmit.tsx';
import { useStepTop } from '#ui/forms/useStepTop.ts';
import { HintBox } from '#ui/HintBox.tsx';
import { toast } from '#ui/overlays/toast.ts';

const TEXTS = {
  id: {
    jenis: 'Jenis usaha',
    data: 'Data usaha',
    dokumen: 'Dokumen',
    rekening: 'Rekening',
    kirim: 'Kirim',
    info_perorangan: 'Usaha milik pribadi, pakai KTP sendiri.',
    info_badan_usaha: 'PT, CV, atau bentuk usaha resmi lainnya.',
    info_yayasan: 'Organisasi nirlaba dengan SK Kemenkumham.',
    namaBeda:
      'Nama rekening beda dengan nama usaha. Pastikan ini rekening atas nama yang benar sebelum lanjut.',
    simpanDulu: 'Simpan data usaha dulu di langkah sebelumnya sebelum melanjutkan.',
    ke: 'Ke {step}',
    kembali: 'Kembali',
    lanjut: 'Lanjut',
    menyimpan: 'Menyimpan…',
    ajukan: 'Ajukan Pendaftaran',
    mengirim: 'Mengirim…',
    diajukan: 'Pendaftaran KalPay diajukan',
  },
  en: {},
} satisfies TextDictionary;

const STEPS = ['jenis', 'data', 'dokumen', 'rekening', 'kirim'] as const;
type Step = (typeof STEPS)[number];

/** What each step stores. */
const FIELDS: Partial<Record<Step, (keyof Registration)[]>> = {
  jenis: ['entityType'],
  data: ['legalName', 'nik', 'npwp', 'nib', 'address', 'category', 'websiteUrl', 'phone'],
  rekening: ['bankCode', 'bankAccountNo', 'bankAccountName'],
};

const ENTITIES: [EntityType, string][] = [
  ['perorangan', 'solar:user-id-bold-duotone'],
  ['badan_usaha', 'solar:buildings-2-bold-duotone'],
  ['yayasan', 'solar:hand-heart-bold-duotone'],
];

const registrationOf = (merchant: KalpayMerchant): Registration => ({
  entityType: merchant.entityType ?? 'perorangan',
  legalName: merchant.legalName ?? '',
  nik: merchant.nik ?? '',
  npwp: merchant.npwp ?? '',
  nib: merchant.nib ?? '',
  address: merchant.address ?? '',
  category: merchant.category ?? '',
  websiteUrl: merchant.websiteUrl ?? '',
  phone: merchant.phone ?? '',
  bankCode: merchant.bankCode ?? '',
  bankAccountNo: merchant.bankAccountNo ?? '',
  bankAccountName: merchant.bankAccountName ?? '',
});

/** Registers the store in five steps. Each is stored by itself, so that one can go on another day. */
export function KalpayRegistrationWizard({ merchant }: { merchant: KalpayMerchant }) {
  const t = useT(TEXTS);
  const isStored = merchant.status !== 'belum_daftar';
  const { form, set, changed, saveEdits } = useEdits(registrationOf(merchant), 'kalpay-registration');
  const [at, setAt] = useState(0);
  const [furthest, setFurthest] = useState(isStored ? STEPS.length - 1 : 0);
  const [isAccepted, setAccepted] = useState(false);
  const saveDraft = useKalpaySaveDraft();
  const send = useKalpaySubmit();
  const step = STEPS[at]!;
  const top = useStepTop(step);
  const pick = (fields: (keyof Registration)[]) =>
    Object.fromEntries(fields.map((field) => [field, form[field]])) as Partial<Registration>;

  async function save() {
    if (step !== 'kirim') {
      const fields = FIELDS[step];
      if (fields) await saveEdits(saveDraft.mutateAsync, pick(fields));
      return;
    }
    // Steps can be passed over in the bar above: what was typed there goes along, or nothing is sent.
    const typed = changed();
    if (typed.length > 0) await saveEdits(saveDraft.mutateAsync, pick(typed));
    await send.mutateAsync();
    toast.success(t('diajukan'));
  }

  const submit = useFormSubmit({
    onSave: save,
    onSaved() {
      if (step === 'kirim') return;
      setAt(at + 1);
      setFurthest(Math.max(furthest, at + 1));
    },
  });

  const whole = { ...merchant, ...form };
  const isComplete = buildChecklist(whole).every(({ done }) => done);
  // Which papers are asked for depends on the stored kind of business.
  const firstUnsaved: Step | undefined =
    changed(['entityType']).length > 0 ? 'jenis' : isStored ? undefined : 'data';
  const waitsFor = ['dokumen', 'kirim'].includes(step) ? firstUnsaved : undefined;

  function content() {
    if (waitsFor)
      return (
        <div className="flex flex-col items-start gap-3">
          <p className="text-ink-soft">{t('simpanDulu')}</p>
          <Button onClick={() => setAt(STEPS.indexOf(waitsFor))}>{t('ke', { step: t(waitsFor) })}</Button>
        </div>
      );
    switch (step) {
      case 'jenis':
        return (
          <ChoiceCards
            label={t('jenis')}
            className="md:grid-cols-3"
            options={ENTITIES.map(([value, sign]) => ({
              value,
              sign,
              title: ENTITY_LABELS[value],
              description: t(`info_${value}`),
            }))}
            value={form.entityType}
            onChange={(entityType) => set({ entityType })}
          />
        );
      case 'data':
        return <BusinessStep form={form} set={set} />;
      case 'dokumen':
        return <DocumentsStep merchant={merchant} />;
      case 'rekening':
        return (
          <>
            <BankFields account={form} onChange={set} />
            {isOtherName(form.legalName, form.bankAccountName) && (
              <HintBox tone="warning">{t('namaBeda')}</HintBox>
            )}
          </>
        );
      case 'kirim':
        return <SubmitStep merchant={whole} isAccepted={isAccepted} onAccept={setAccepted} />;
    }
  }

  const isLast = step === 'kirim';
  const nextLabel = isLast ? 'ajukan' : 'lanjut';
  const busyLabel = isLast ? 'mengirim' : 'menyimpan';
  return (
    <div ref={top} className="flex w-full max-w-3xl scroll-mt-4 flex-col gap-4">
      <LeaveGuard isInTab isChanged={() => changed().length > 0} saving={submit.saving} />
      <StepBar labels={STEPS.map((one) => t(one))} current={at} furthest={furthest} onStep={setAt} />
      <form
        {...submit.form}
        className="flex flex-col gap-4 rounded-card border border-line bg-surface p-4 shadow-card md:p-6"
      >
        <h2 className="text-section">{t(step)}</h2>
        {content()}
        <div className="flex justify-between gap-3 border-t border-line pt-4">
          {at > 0 && (
            <Button disabled={submit.saving} onClick={() => setAt(at - 1)}>
              {t('kembali')}
            </Button>
          )}
          {!waitsFor && (
            <Button
              type="submit"
              look="primary"
              className="ml-auto flex-1 md:flex-none"
              busy={submit.saving}
              disabled={isLast && !(isAccepted && isComplete)}
            >
              {t(submit.saving ? busyLabel : nextLabel)}
            </Button>
          )}
        </div>
      </form>
    </div>
  );
}
