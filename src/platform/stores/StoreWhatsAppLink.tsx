import { type TextDictionary, useT } from '#core/lang.tsx';
import { waLink } from '#customers/phoneNumber.ts';
import type { PlatformStore } from '#platform/stores/platformStore.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { tanpaNomor: 'Tanpa No. HP', chat: 'Follow-up via WhatsApp' },
  en: { tanpaNomor: 'No phone number', chat: 'Follow up via WhatsApp' },
} satisfies TextDictionary;

/** Opens a chat with the store's owner, or else with its business number. */
export function StoreWhatsAppLink({
  ownerPhone,
  businessPhone,
}: Pick<PlatformStore, 'ownerPhone' | 'businessPhone'>) {
  const t = useT(TEXTS);
  const number = ownerPhone || businessPhone || '';
  const chat = waLink(number);
  if (!chat) return <span className="text-small text-ink-faint">{t('tanpaNomor')}</span>;
  return (
    <a
      href={chat}
      target="_blank"
      rel="noopener noreferrer"
      title={t('chat')}
      aria-label={`${t('chat')} ${number}`}
      className="relative inline-flex items-center gap-1.5 text-small text-success pointer-coarse:after:absolute pointer-coarse:after:-inset-y-3 pointer-coarse:after:inset-x-0 hover:underline"
    >
      <Icon name="solar:chat-round-call-linear" className="size-4" />
      <span className="numeric">{number}</span>
    </a>
  );
}
