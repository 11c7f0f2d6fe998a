import { cn } from '#core/cn.ts';
import { formatDate } from '#core/dates.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { CustomerAvatar } from '#customers/CustomerAvatar.tsx';
import { customerColor } from '#customers/customerColor.ts';
import { ChatProductCard } from '#online/chat/ChatProductCard.tsx';
import type { ChatConversation, ChatMessage } from '#online/chat/chat.ts';

const TEXTS = {
  id: { mengirim: 'Mengirim…' },
  en: { mengirim: 'Sending…' },
} satisfies TextDictionary;

interface ChatMessageBubbleProps {
  /** One that is still on its way has only its text. */
  message: Partial<ChatMessage> & Pick<ChatMessage, 'text'>;
  conversation: ChatConversation;
}

export function ChatMessageBubble({ message, conversation }: ChatMessageBubbleProps) {
  const t = useT(TEXTS);
  const { sender, text, createdAt, contextKind, contextRef, contextSnapshot } = message;
  const isCustomer = sender === 'customer';
  return (
    <div className={cn('flex gap-2', isCustomer ? 'max-w-[calc(70%+3rem)]' : 'max-w-[70%] self-end')}>
      {isCustomer && (
        <CustomerAvatar
          customer={{ id: conversation.customerId ?? '', name: conversation.customerName }}
          colorFor={customerColor}
        />
      )}
      <div className={cn('flex min-w-0 flex-col gap-1', isCustomer ? 'items-start' : 'items-end')}>
        {contextKind === 'product' && contextRef && contextSnapshot && (
          <ChatProductCard productId={contextRef} snapshot={contextSnapshot} />
        )}
        <p
          className={cn(
            'max-w-full rounded-card px-3 py-2 text-body break-words',
            isCustomer ? 'border border-line bg-surface' : 'bg-accent text-on-accent',
            !createdAt && 'opacity-60',
          )}
        >
          {text}
        </p>
        <span className="numeric text-caption text-ink-soft">
          {createdAt ? formatDate(createdAt, 'id', 'time') : t('mengirim')}
        </span>
      </div>
    </div>
  );
}
