import { useEffect, useState } from 'react';
import type { Category } from '#catalog/categories.ts';
import type { SheetWork } from '#catalog/spreadsheet/ProductSheet.tsx';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import type { RowAction } from '#ui/lists/listTypes.ts';

const TEXTS = {
  id: {
    export: 'Unduh berkas Excel',
    import: 'Impor data',
    template: 'Unduh template',
    mengunduh: 'Mengunduh…',
    mengimpor: 'Mengimpor…',
    sheets: 'Sambungkan ke Google Sheets',
    dummy: 'Buat Dummy',
    membuat: 'Membuat…',
  },
  en: {
    export: 'Download Excel file',
    import: 'Import data',
    template: 'Download template',
    mengunduh: 'Downloading…',
    mengimpor: 'Importing…',
    sheets: 'Connect to Google Sheets',
    dummy: 'Create Dummy',
    membuat: 'Creating…',
  },
} satisfies TextDictionary;

const ProductSheet = lazyPart(
  async () => (await import('#catalog/spreadsheet/ProductSheet.tsx')).ProductSheet,
);
const ProductSheetLink = lazyPart(
  async () => (await import('#catalog/spreadsheet/ProductSheetLink.tsx')).ProductSheetLink,
);
const SampleProductsDialog = lazyPart(
  async () => (await import('#catalog/samples/SampleProductsDialog.tsx')).SampleProductsDialog,
);

const SHEET_WORK: Record<SheetWork, { busyText: 'mengunduh' | 'mengimpor'; icon: string }> = {
  export: { busyText: 'mengunduh', icon: 'solar:download-minimalistic-linear' },
  import: { busyText: 'mengimpor', icon: 'solar:upload-minimalistic-linear' },
  template: { busyText: 'mengunduh', icon: 'solar:document-add-linear' },
};

/** What can be done with the whole catalogue. `atWork` has its dialogs, and tells how far an import is. */
export function useProductTools(categories: readonly Category[]) {
  const t = useT(TEXTS);
  const [sheet, setSheet] = useState<{ work: SheetWork }>();
  const [busy, setBusy] = useState<Partial<Record<SheetWork | 'samples', boolean>>>({});
  const [dialog, setDialog] = useState<'link' | 'samples'>();
  const close = () => setDialog(undefined);
  const tellBusy = (work: keyof typeof busy, isBusy: boolean) =>
    setBusy((before) => ({ ...before, [work]: isBusy }));
  useEffect(ProductSheet.preloadLater, []);

  const sheetTool = (work: SheetWork): RowAction => ({
    label: t(busy[work] ? SHEET_WORK[work].busyText : work),
    icon: SHEET_WORK[work].icon,
    disabled: busy[work],
    onClick: () => setSheet({ work }),
  });
  const importTool = sheetTool('import');
  const tools: RowAction[] = [
    sheetTool('export'),
    importTool,
    sheetTool('template'),
    { label: t('sheets'), icon: 'solar:link-linear', apart: true, onClick: () => setDialog('link') },
    {
      apart: true,
      label: t(busy.samples ? 'membuat' : 'dummy'),
      icon: 'solar:magic-stick-linear',
      disabled: busy.samples,
      onClick: () => setDialog('samples'),
    },
  ];
  const atWork = (
    <>
      {sheet && <ProductSheet categories={categories} asked={sheet} onBusy={tellBusy} />}
      {dialog === 'link' && <ProductSheetLink onClose={close} />}
      <SampleProductsDialog
        isOpen={dialog === 'samples'}
        categories={categories}
        onBusy={(isBusy) => tellBusy('samples', isBusy)}
        onClose={close}
      />
    </>
  );
  return { tools, importTool, atWork };
}
