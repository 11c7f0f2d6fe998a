import { type TextDictionary, useT } from '#core/lang.tsx';
import { waLink } from '#customers/phoneNumber.ts';
import type { PlatformStore } from '#platform/stores/platformStore.ts';
import { Icon } from '#ui/Icon.tsx';

const TEXTS = {
  id: { tanpaNomor: 'Tanpa No. HP', chat: 'Follow-up via WhatsApp' },
  en: { tanpaNomor: 'No phone number', chat: 'Follow up via WhatsApp' },
} satisfies TextDictionary;

interface StoreWhatsAppLinkProps extends Pick<PlatformStore, 'ownerPhone' | 'businessPhone'> {
  /** Without the number, where room is short. */
  isSmall?: boolean;
}

/** Opens a chat with the store's owner, or else with its business number. */
export function StoreWhatsAppLink({ ownerPhone, businessPhone, isSmall }: StoreWhatsAppLinkProps) {
  const t = useT(TEXTS);
  const number = ownerPhone || businessPhone || '';
  const chat = waLink(number);
  if (!chat) return isSmall ? null : <span className="text-small text-ink-faint">{t('tanpaNomor')}</span>;
  return (
    <a
      href={chat}
      target="_blank"
      rel="noopener noreferrer"
      title={t('chat')}
      aria-label={`${t('chat')} ${number}`}
      className={
        isSmall
          ? 'flex size-11 items-center justify-center rounded-control text-success hover:bg-surface-muted'
          : 'relative inline-flex items-center gap-1.5 text-small text-success pointer-coarse:after:absolute pointer-coarse:after:-inset-y-3 pointer-coarse:after:inset-x-0 hover:underline'
      }
    >
      <Icon name="solar:chat-round-call-linear" className={isSmall ? undefined : 'size-4'} />
      {!isSmall && <span className="numeric">{number}</span>}
    </a>
  );
}
