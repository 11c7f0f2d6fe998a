import type { KeyboardEvent, MouseEvent } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { inputClass } from '#ui/fields/inputClass.ts';
import { IconButton } from '#ui/IconButton.tsx';

const TEXTS = {
  id: {
    tulis: 'Tulis pesan… (Enter untuk kirim)',
    kirim: 'Kirim',
    sapaan: 'Halo! Ada yang bisa kami bantu?',
    proses: 'Segera kami proses ya 😊',
    terimaKasih: 'Terima kasih sudah menghubungi kami!',
  },
  en: {
    tulis: 'Type a message… (Enter to send)',
    kirim: 'Send',
    sapaan: 'Hello! How can we help you?',
    proses: "We'll process it right away 😊",
    terimaKasih: 'Thank you for reaching out!',
  },
} satisfies TextDictionary;

/** A press on a button leaves a phone's keyboard open. */
const keepTyping = (event: MouseEvent) => event.preventDefault();

interface ChatComposerProps {
  text: string;
  onChange: (text: string) => void;
  onSend: (text: string) => void;
}

/** The answer that is being typed, with phrases that most answers need. */
export function ChatComposer({ text, onChange, onSend }: ChatComposerProps) {
  const t = useT(TEXTS);
  const phrases = [t('sapaan'), t('proses'), t('terimaKasih')];
  const isEmpty = text.trim() === '';

  function send() {
    if (!isEmpty) onSend(text);
  }

  /** Takes the place of another phrase, and of nothing that was typed. */
  function addPhrase(phrase: string) {
    onChange(isEmpty || phrases.includes(text) ? phrase : `${text.trimEnd()} ${phrase}`);
  }

  function onKeyDown(event: KeyboardEvent) {
    // Enter may also choose a word that the keyboard suggests.
    if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return;
    event.preventDefault();
    send();
  }

  return (
    <div className="shrink-0 border-t border-line pb-safe">
      <div className="flex gap-2 overflow-x-auto px-4 pt-3 [scrollbar-width:none]">
        {phrases.map((phrase) => (
          <button
            key={phrase}
            type="button"
            onMouseDown={keepTyping}
            onClick={() => addPhrase(phrase)}
            className="relative h-9 shrink-0 rounded-full border border-line px-3 text-small text-ink-soft after:absolute after:-inset-y-1 after:inset-x-0 hover:bg-surface-muted"
          >
            {phrase}
          </button>
        ))}
      </div>
      <div className="flex items-end gap-2 px-4 py-3">
        <textarea
          rows={1}
          value={text}
          onChange={(event) => onChange(event.target.value)}
          onKeyDown={onKeyDown}
          placeholder={t('tulis')}
          aria-label={t('tulis')}
          className={`${inputClass} max-h-28 field-sizing-content resize-none`}
        />
        <IconButton
          icon="solar:plain-2-linear"
          label={t('kirim')}
          disabled={isEmpty}
          onMouseDown={keepTyping}
          onClick={send}
          className="bg-accent text-on-accent hover:bg-accent-strong disabled:opacity-50"
        />
      </div>
    </div>
  );
}
