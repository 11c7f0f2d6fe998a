import { BrandImageField } from '#partners/BrandImageField.tsx';
import { BrandThemePicker } from '#partners/BrandThemePicker.tsx';
import type { BrandUploads } from '#partners/useBrandUploads.ts';
import type { IdentityForm } from '#platform/brands/brandForm.ts';
import { FormCard } from '#ui/forms/FormPage.tsx';

interface BrandLookCardProps {
  form: IdentityForm;
  set: (changed: Partial<IdentityForm>) => void;
  uploads: BrandUploads;
}

/** A brand's pictures and colour. */
export function BrandLookCard({ form, set, uploads }: BrandLookCardProps) {
  return (
    <FormCard title="Branding">
      <BrandImageField
        label="Logo"
        note="PNG/SVG transparan, maks 2MB."
        url={form.logoUrl}
        onChange={(logoUrl) => set({ logoUrl })}
        uploads={uploads}
        takesIcons
      />
      <BrandImageField
        label="Favicon"
        note="Ikon tab, idealnya kotak."
        url={form.faviconUrl}
        onChange={(faviconUrl) => set({ faviconUrl })}
        uploads={uploads}
        takesIcons
      />
      <BrandThemePicker
        label="Tema Warna"
        value={form.brandTheme}
        onChange={(brandTheme) => set({ brandTheme })}
      />
    </FormCard>
  );
}
