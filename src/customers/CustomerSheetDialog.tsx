import { useQuery, useQueryClient } from '@tanstack/react-query';
import { type ReactNode, useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { CUSTOMERS_KEY, type CustomerSheetStatus, customersApi } from '#customers/customers.ts';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { copyText } from '#ui/copyText.ts';
import { ErrorState } from '#ui/ErrorState.tsx';
import { FormField } from '#ui/FormField.tsx';
import { inputClass } from '#ui/inputClass.ts';
import { LoadingState } from '#ui/LoadingState.tsx';
import { Modal } from '#ui/Modal.tsx';
import { toast } from '#ui/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    gsJudul: 'Sambungkan ke Google Sheets (Pelanggan)',
    gsCaraJudul: 'Cara menghubungkan:',
    gsLangkah1: '1. Buat satu Google Sheet kosong di akun Anda (atau pakai yang sudah dipakai untuk Produk).',
    gsLangkah2: '2. Klik Share, lalu beri akses Editor ke email ini:',
    gsLangkah3: '3. Salin link sheet, tempel di bawah, lalu klik Hubungkan.',
    gsUrlLabel: 'Link Google Sheet',
    gsUrlWajib: 'Tempel link Google Sheet dulu',
    gsHubungkan: 'Hubungkan',
    gsPerbarui: 'Perbarui link',
    gsKirim: 'Kirim ke Sheet',
    gsTarik: 'Tarik & Terapkan',
    gsBuka: 'Buka Sheet',
    gsPutus: 'Putuskan',
    gsTerhubung: 'Terhubung: {title}',
    gsGagalStatus: 'Gagal memuat status',
    gsGagalHubung: 'Gagal menghubungkan',
    gsDiputus: 'Koneksi diputus',
    gsGagalPutus: 'Gagal',
    gsTerkirim: '{n} pelanggan dikirim ke Sheet',
    gsGagalKirim: 'Gagal mengirim ke Sheet',
    gsGagalTarik: 'Gagal menarik dari Sheet',
    gsEmailDisalin: 'Email disalin',
    salin: 'Salin',
    memproses: 'Memproses…',
    importDibuat: '{n} dibuat',
    importDiperbarui: '{n} diperbarui',
    importGagalN: '{n} gagal',
    tidakAdaPerubahan: 'Tidak ada perubahan',
    gsCatatan:
      'Data tersinkron dua arah dengan spreadsheet Google. Data ditulis ke tab "Pelanggan" (terpisah dari tab Produk. Aman dipakai bersamaan). Baris ber-ID diperbarui; tanpa ID dibuat pelanggan baru. Level dicocokkan dari nama (kosong = level yang ada tak diubah).',
  },
  en: {
    gsJudul: 'Connect to Google Sheets (Customers)',
    gsCaraJudul: 'How to connect:',
    gsLangkah1:
      '1. Create an empty Google Sheet in your account (or reuse the one already used for Products).',
    gsLangkah2: '2. Click Share, then grant Editor access to this email:',
    gsLangkah3: '3. Copy the sheet link, paste it below, then click Connect.',
    gsUrlLabel: 'Google Sheet Link',
    gsUrlWajib: 'Paste the Google Sheet link first',
    gsHubungkan: 'Connect',
    gsPerbarui: 'Update link',
    gsKirim: 'Send to Sheet',
    gsTarik: 'Pull & Apply',
    gsBuka: 'Open Sheet',
    gsPutus: 'Disconnect',
    gsTerhubung: 'Connected: {title}',
    gsGagalHubung: 'Failed to connect',
    gsDiputus: 'Connection removed',
    gsTerkirim: '{n} customers sent to Sheet',
    gsGagalKirim: 'Failed to send to Sheet',
    gsGagalTarik: 'Failed to pull from Sheet',
    gsEmailDisalin: 'Email copied',
    salin: 'Copy',
    memproses: 'Processing…',
    importDibuat: '{n} created',
    importDiperbarui: '{n} updated',
    importGagalN: '{n} failed',
    tidakAdaPerubahan: 'No changes',
    gsCatatan:
      'Data stays in sync with a Google spreadsheet. Data is written to a "Pelanggan" tab (separate from the Products tab. Safe to use together). Rows with an ID are updated; rows without ID create a new customer. Level is matched by name (blank = existing level unchanged).',
  },
} satisfies TextDictionary;

/** The store has one linked spreadsheet: linking it from another screen changes it here too. */
const KEY = ['google-sheet'];

type Action = 'link' | 'unlink' | 'push' | 'pull';

/** Links the store's spreadsheet, sends the customers there and takes over what was edited in it. */
export function CustomerSheetDialog({ onClose }: { onClose: () => void }) {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const queryClient = useQueryClient();
  const [busy, setBusy] = useState<Action>();
  const [typedUrl, setUrl] = useState<string>();
  const query = useQuery({
    queryKey: KEY,
    queryFn: customersApi.googleSheet.info,
    staleTime: 0,
    retry: false,
  });
  const status = query.data;
  const url = typedUrl ?? status?.sheetUrl ?? '';

  /** One action at a time; it reports its failure and leaves the status as it was. */
  async function run(action: Action, work: () => Promise<void>, failed: string) {
    setBusy(action);
    try {
      await work();
    } catch (failure) {
      toast.error(failureText(failure, failed));
    }
    setBusy(undefined);
  }
  const change = (changes: Partial<CustomerSheetStatus>) =>
    queryClient.setQueryData<CustomerSheetStatus>(KEY, (before) => before && { ...before, ...changes });

  function link() {
    if (!url.trim()) return void toast.error(t('gsUrlWajib'));
    void run(
      'link',
      async () => {
        const { sheetId, sheetUrl, title } = await customersApi.googleSheet.link(url.trim());
        change({ connected: true, sheetId, sheetUrl });
        toast.success(t('gsTerhubung', { title: title || sheetId }));
      },
      t('gsGagalHubung'),
    );
  }

  const unlink = () =>
    run(
      'unlink',
      async () => {
        await customersApi.googleSheet.unlink();
        change({ connected: false, sheetId: null, sheetUrl: null });
        setUrl('');
        toast.success(t('gsDiputus'));
      },
      t('gsGagalPutus'),
    );

  const push = () =>
    run(
      'push',
      async () => {
        const { pushed } = await customersApi.googleSheet.push();
        toast.success(t('gsTerkirim', { n: pushed }));
      },
      t('gsGagalKirim'),
    );

  const pull = () =>
    run(
      'pull',
      async () => {
        const { created, updated, errors } = await customersApi.googleSheet.pull();
        void queryClient.invalidateQueries({ queryKey: CUSTOMERS_KEY });
        const changes = [
          created > 0 && t('importDibuat', { n: created }),
          updated > 0 && t('importDiperbarui', { n: updated }),
        ].filter(Boolean);
        const summary = changes.join(' · ') || t('tidakAdaPerubahan');
        if (errors.length > 0) toast.warning(`${summary}. ${t('importGagalN', { n: errors.length })}`);
        else toast.success(summary);
      },
      t('gsGagalTarik'),
    );

  const actionButton = (action: Action, label: string, onClick: () => unknown, className?: string) => (
    <Button
      look={action === 'link' ? 'primary' : undefined}
      className={className}
      disabled={busy !== undefined}
      busy={busy === action}
      onClick={() => void onClick()}
    >
      {busy === action ? t('memproses') : label}
    </Button>
  );

  return (
    <Modal isOpen onClose={onClose} title={t('gsJudul')} size="lg" closeOnBackdrop={busy === undefined}>
      {status ? (
        <div className="flex flex-col gap-4 text-body">
          <div className="flex flex-col gap-2 rounded-control bg-surface-muted p-4">
            <p className="font-semibold">{t('gsCaraJudul')}</p>
            <Step>{t('gsLangkah1')}</Step>
            <Step>{t('gsLangkah2')}</Step>
            <div className="flex items-center gap-2 rounded-control border border-line bg-surface py-1 pr-1 pl-3">
              <span className="min-w-0 flex-1 font-medium break-all">
                {status.serviceAccountEmail || '-'}
              </span>
              <Button
                small
                icon="solar:copy-linear"
                onClick={() => void copyText(status.serviceAccountEmail ?? '', t('gsEmailDisalin'))}
              >
                {t('salin')}
              </Button>
            </div>
            <Step>{t('gsLangkah3')}</Step>
          </div>
          <FormField label={t('gsUrlLabel')}>
            <input
              type="url"
              value={url}
              onChange={(event) => setUrl(event.target.value)}
              placeholder="https://docs.google.com/spreadsheets/d/…"
              className={inputClass}
            />
          </FormField>
          <div className="grid grid-cols-2 gap-2 md:flex md:flex-wrap">
            {actionButton('link', t(status.connected ? 'gsPerbarui' : 'gsHubungkan'), link, 'col-span-2')}
            {status.connected && (
              <>
                {actionButton('push', t('gsKirim'), push)}
                {actionButton('pull', t('gsTarik'), pull)}
                {status.sheetUrl && (
                  <a
                    href={status.sheetUrl}
                    target="_blank"
                    rel="noopener noreferrer"
                    className={buttonClass('secondary')}
                  >
                    {t('gsBuka')}
                  </a>
                )}
                {actionButton('unlink', t('gsPutus'), unlink, 'text-danger')}
              </>
            )}
          </div>
          <p className="text-small text-pretty text-ink-soft">{t('gsCatatan')}</p>
        </div>
      ) : query.isError ? (
        <ErrorState
          message={failureText(query.error, t('gsGagalStatus'))}
          onRetry={() => void query.refetch()}
        />
      ) : (
        <LoadingState rows={4} />
      )}
    </Modal>
  );
}

function Step({ children }: { children: ReactNode }) {
  return <p className="text-pretty text-ink-soft">{children}</p>;
}
