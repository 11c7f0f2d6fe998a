import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ChatThread } from '#online/chat/ChatThread.tsx';
import { ConversationList } from '#online/chat/ConversationList.tsx';
import { useCustomerChat } from '#online/chat/useCustomerChat.ts';
import { Icon } from '#ui/Icon.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { useBackClose } from '#ui/overlays/useBackClose.ts';
import { useMinWidth } from '#ui/useMinWidth.ts';
import { usePageTitle } from '#ui/usePageTitle.ts';

const TEXTS = {
  id: { judul: 'Chat Pelanggan', kembali: 'Kembali ke daftar' },
  en: { judul: 'Customer Chat', kembali: 'Back to list' },
} satisfies TextDictionary;

const CustomerPicker = lazyPart(async () => (await import('#online/chat/CustomerPicker.tsx')).CustomerPicker);

export default function CustomerChatPage() {
  const t = useT(TEXTS);
  const chat = useCustomerChat();
  /** A phone, or an upright tablet, shows one of the two panes. */
  const [isThreadShown, showThread] = useState(false);
  const [isPicking, setPicking] = useState(false);
  const isNarrow = useMinWidth('lg') === false;
  useBackClose(isNarrow && isThreadShown, () => showThread(false), { isPane: true });
  usePageTitle(t('judul'));

  return (
    <div
      data-fills-window="always"
      data-fills-phone={isThreadShown ? '' : undefined}
      className={cn('-mx-4 flex min-h-0 flex-1 bg-surface md:-m-6', !isThreadShown && '-mt-4')}
    >
      <section
        className={cn(
          'min-h-0 w-full flex-col border-line lg:flex lg:w-80 lg:shrink-0 lg:border-r xl:w-96',
          isThreadShown ? 'hidden' : 'flex',
        )}
      >
        <ConversationList
          chat={chat}
          onOpen={(id) => {
            chat.selectConversation(id);
            showThread(true);
          }}
          onAdd={() => setPicking(true)}
        />
      </section>
      <section className={cn('min-h-0 min-w-0 flex-1 flex-col lg:flex', isThreadShown ? 'flex' : 'hidden')}>
        <button
          type="button"
          onClick={() => showThread(false)}
          className="flex h-11 shrink-0 items-center gap-2 border-b border-line px-4 text-body font-semibold text-ink-soft lg:hidden"
        >
          <Icon name="solar:arrow-left-linear" />
          {t('kembali')}
        </button>
        <ChatThread chat={chat} />
      </section>
      {isPicking && (
        <CustomerPicker
          chat={chat}
          onPicked={(customerId) => {
            // A phone would show the conversation before: what is typed there is for somebody else.
            chat.createConversation({ customerId }, () => showThread(false));
            setPicking(false);
            showThread(true);
          }}
          onClose={() => setPicking(false)}
        />
      )}
    </div>
  );
}
