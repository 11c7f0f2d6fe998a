import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ChatThread } from '#online/chat/ChatThread.tsx';
import { ConversationList } from '#online/chat/ConversationList.tsx';
import { useCustomerChat } from '#online/chat/useCustomerChat.ts';
import { lazyPart } from '#ui/lazyPart.tsx';
import { TwoPanes } from '#ui/TwoPanes.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const TEXTS = {
  id: { judul: 'Chat Pelanggan' },
  en: { judul: 'Customer Chat' },
} satisfies TextDictionary;

const CustomerPicker = lazyPart(async () => (await import('#online/chat/CustomerPicker.tsx')).CustomerPicker);

export default function CustomerChatPage() {
  const t = useT(TEXTS);
  const chat = useCustomerChat();
  const [isThreadShown, showThread] = useState(false);
  const [isPicking, setPicking] = useState(false);
  usePageTitle(t('judul'));

  return (
    <>
      <TwoPanes
        isOpened={isThreadShown}
        onBack={() => showThread(false)}
        list={
          <ConversationList
            chat={chat}
            onOpen={(id) => {
              chat.selectConversation(id);
              showThread(true);
            }}
            onAdd={() => setPicking(true)}
          />
        }
      >
        <ChatThread chat={chat} />
      </TwoPanes>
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
    </>
  );
}
