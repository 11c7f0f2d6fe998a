import { BrandImageField } from '#partners/BrandImageField.tsx';
import type { BrandUploads } from '#partners/useBrandUploads.ts';
import { OFFERED_THEMES } from '#partners/whiteLabel.ts';
import type { IdentityForm } from '#platform/brands/brandForm.ts';
import { FormField } from '#ui/fields/FormField.tsx';
import { ToggleChip } from '#ui/fields/ToggleChip.tsx';
import { FormCard } from '#ui/forms/FormCard.tsx';
import { toast } from '#ui/overlays/toast.ts';

interface BrandLookCardProps {
  form: IdentityForm;
  set: (changed: Partial<IdentityForm>) => void;
  uploads: BrandUploads;
}

/** A brand's pictures and colour. */
export function BrandLookCard({ form, set, uploads }: BrandLookCardProps) {
  const changeOf = (field: 'logoUrl' | 'faviconUrl') => (url: string) => {
    set({ [field]: url });
    if (url) toast.success('Gambar terunggah');
  };
  return (
    <FormCard title="Branding">
      <BrandImageField
        label="Logo"
        note="PNG/SVG transparan, maks 2MB."
        url={form.logoUrl}
        onChange={changeOf('logoUrl')}
        uploads={uploads}
        takesIcons
      />
      <BrandImageField
        label="Favicon"
        note="Ikon tab, idealnya kotak."
        url={form.faviconUrl}
        onChange={changeOf('faviconUrl')}
        uploads={uploads}
        takesIcons
      />
      <FormField label="Tema Warna">
        <div className="flex flex-wrap gap-2">
          {OFFERED_THEMES.map(({ key, label, swatch }) => (
            <ToggleChip
              key={key}
              isOn={key === form.brandTheme}
              onClick={() => set({ brandTheme: key })}
              title={label}
              className="px-3"
            >
              <span className="flex items-center gap-2">
                <span aria-hidden className="size-4 rounded-full" style={{ backgroundColor: swatch }} />
                {label}
              </span>
            </ToggleChip>
          ))}
        </div>
      </FormField>
    </FormCard>
  );
}
