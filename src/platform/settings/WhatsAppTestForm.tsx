import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { whatsAppGatewayApi } from '#platform/settings/whatsAppGateway.ts';
import { Button } from '#ui/Button.tsx';
import { FieldNote } from '#ui/fields/FieldNote.tsx';
import { FormField } from '#ui/fields/FormField.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { toast } from '#ui/overlays/toast.ts';
import { useFailureText } from '#ui/useFailureText.ts';

const TEXTS = {
  id: {
    tes: 'Tes Kirim Pesan',
    info: 'Kirim 1 pesan WhatsApp untuk memastikan gateway bekerja.',
    nomor: 'No. HP tujuan (mis. 0812xxxx)',
    kirim: 'Tes Kirim',
    mengirim: 'Mengirim…',
    isiNomor: 'Isi No. HP tujuan dulu.',
    terkirim: 'Pesan tes terkirim ✅. Cek WhatsApp tujuan.',
    gagal: 'Gagal mengirim pesan tes.',
  },
  en: {
    tes: 'Send Test Message',
    info: 'Send 1 WhatsApp message to make sure the gateway works.',
    nomor: 'Destination phone (e.g. 0812xxxx)',
    kirim: 'Send Test',
    mengirim: 'Sending…',
    isiNomor: 'Enter a destination phone first.',
    terkirim: 'Test message sent ✅. Check the destination WhatsApp.',
    gagal: 'Failed to send test message.',
  },
} satisfies TextDictionary;

/** Sends one message, to see that the gateway works. */
export function WhatsAppTestForm() {
  const t = useT(TEXTS);
  const failureText = useFailureText();
  const [phone, setPhone] = useState('');
  const [isSending, setSending] = useState(false);

  async function send() {
    if (!phone.trim()) return toast.error(t('isiNomor'));
    setSending(true);
    try {
      const { success, error } = await whatsAppGatewayApi.test(phone.trim());
      if (success) toast.success(t('terkirim'));
      else toast.error(error || t('gagal'));
    } catch (failure) {
      toast.error(failureText(failure, t('gagal')));
    }
    setSending(false);
  }

  return (
    <FormField label={t('tes')}>
      <div className="flex gap-2">
        <input
          type="tel"
          value={phone}
          onChange={(event) => setPhone(event.target.value)}
          onKeyDown={(event) => {
            // The settings around it aren't meant.
            if (event.key !== 'Enter') return;
            event.preventDefault();
            void send();
          }}
          placeholder={t('nomor')}
          aria-label={t('nomor')}
          className={inputClass}
        />
        <Button className="shrink-0" busy={isSending} onClick={() => void send()}>
          {t(isSending ? 'mengirim' : 'kirim')}
        </Button>
      </div>
      <FieldNote>{t('info')}</FieldNote>
    </FormField>
  );
}
