import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useLang, useT } from '#core/lang.tsx';
import { BannerPreview } from '#online/BannerPreview.tsx';
import type { BannerExample } from '#online/bannerExamples.ts';
import { BANNER_THEMES, type BannerFormValues, TEXT_ALIGNS } from '#online/banners.ts';
import { Button } from '#ui/Button.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { ToggleChip } from '#ui/fields/ToggleChip.tsx';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: {
    pratinjau: 'Pratinjau',
    isiContoh: 'Isi Contoh',
    isiContohTitle: 'Isi otomatis dengan contoh. Klik lagi untuk ganti',
    temaWarna: 'Tema Warna',
    tataLetakTeks: 'Tata Letak Teks',
    letak_left: 'Kiri',
    letak_center: 'Tengah',
    letak_right: 'Kanan',
  },
  en: {
    pratinjau: 'Preview',
    isiContoh: 'Fill Sample',
    isiContohTitle: 'Auto-fill with a sample. Click again to cycle',
    temaWarna: 'Color Theme',
    tataLetakTeks: 'Text Layout',
    letak_left: 'Left',
    letak_center: 'Center',
    letak_right: 'Right',
  },
} satisfies TextDictionary;

interface BannerTemplateFieldsProps {
  values: BannerFormValues;
  set: (changed: Partial<BannerFormValues>) => void;
  /** What fills the form, one after the other. */
  examples: readonly BannerExample[];
  /** The banner's shape where customers see it, as a class. */
  shape?: string;
}

/** How a banner of words looks. */
export function BannerTemplateFields({ values, set, examples, shape }: BannerTemplateFieldsProps) {
  const t = useT(TEXTS);
  const [filled, setFilled] = useState(0);
  return (
    <>
      <div>
        <div className="mb-1.5 flex items-center justify-between gap-3">
          <span className="text-small font-medium text-ink-soft">{t('pratinjau')}</span>
          <Button
            small
            icon="solar:magic-stick-3-linear"
            title={t('isiContohTitle')}
            onClick={() => {
              set(examples[filled % examples.length]!);
              setFilled(filled + 1);
            }}
          >
            {t('isiContoh')}
          </Button>
        </div>
        <BannerPreview {...values} shape={shape} />
      </div>
      <FormField label={t('temaWarna')}>
        <ThemeChoice value={values.theme} onChange={(theme) => set({ theme })} />
      </FormField>
      <FormField label={t('tataLetakTeks')}>
        <div className="flex gap-2">
          {TEXT_ALIGNS.map((textAlign) => (
            <ToggleChip
              key={textAlign}
              isOn={textAlign === values.textAlign}
              onClick={() => set({ textAlign })}
              className="px-3"
            >
              <span className="flex items-center gap-2">
                <TextLines textAlign={textAlign} />
                {t(`letak_${textAlign}`)}
              </span>
            </ToggleChip>
          ))}
        </div>
      </FormField>
    </>
  );
}

const LINE_STARTS = { left: [4, 4, 4], center: [4, 7, 5], right: [4, 10, 6] };

/** Three lines of text as they stand in the banner. */
function TextLines({ textAlign }: Pick<BannerFormValues, 'textAlign'>) {
  const [first, second, third] = LINE_STARTS[textAlign];
  return (
    <svg aria-hidden="true" viewBox="0 0 24 24" className="size-5 stroke-current stroke-2">
      <path strokeLinecap="round" d={`M${first} 7h16M${second} 12h10M${third} 17h14`} />
    </svg>
  );
}

function ThemeChoice({ value, onChange }: { value: string; onChange: (theme: string) => void }) {
  const { lang } = useLang();
  return (
    <div className="grid grid-cols-4 gap-2 md:grid-cols-8">
      {BANNER_THEMES.map(({ key, label, en, gradient }) => (
        <button
          key={key}
          type="button"
          title={lang === 'en' ? en : label}
          aria-label={lang === 'en' ? en : label}
          aria-pressed={key === value}
          onClick={() => onChange(key)}
          style={{ background: gradient }}
          className={cn(
            'flex h-11 items-center justify-center rounded-control text-on-accent',
            key === value && 'outline-2 outline-offset-2 outline-accent',
          )}
        >
          {key === value && <Icon name="solar:check-circle-bold" />}
        </button>
      ))}
    </div>
  );
}
