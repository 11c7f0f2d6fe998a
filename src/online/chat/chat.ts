import { apiFetch, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';
import { sendOnce } from '#offline/sendOnce.ts';

/** What a customer of the online shop and the store write to each other. */
export interface ChatConversation {
  id: string;
  /** The store's own record of the customer, when there is one. */
  customerId?: string | null;
  customerName: string;
  /** "open" waits for the store; every other one is closed. */
  status: string;
  lastMessage: string;
  lastMessageAt?: string | null;
  /** Messages that the store has not read. */
  unreadSeller: number;
}

/** A product as it was when a customer asked about it. */
export interface ProductSnapshot {
  image?: string | null;
  name?: string | null;
  price?: number | null;
  variant?: string | null;
  stock?: number | null;
}

export interface ChatMessage {
  id: string;
  /** "customer"; everything else comes from the store. */
  sender: string;
  text: string;
  createdAt: string;
  contextKind?: string | null;
  /** The product's id. */
  contextRef?: string | null;
  contextSnapshot?: ProductSnapshot | null;
}

export interface ChatThreadRecord extends ChatConversation {
  messages: ChatMessage[];
}

/** Lists and threads stand under this key. */
export const CHAT_KEY = ['chat'];

export const isWaiting = ({ status }: Pick<ChatConversation, 'status'>) => status === 'open';

const pathOf = (id: string) => recordPath('/chat', id);

export const chatApi = {
  list: (params: { status?: string; search?: string; pageSize: number }) =>
    apiFetch<PagedList<ChatConversation>>(`/chat${qs(params)}`),
  get: (id: string) => apiFetch<ChatThreadRecord>(pathOf(id)),
  /** One that is sent again after a lost answer reaches the customer once. */
  reply: (id: string, text: string) => sendOnce('POST', `${pathOf(id)}/messages`, { text }),
  close: (id: string) => apiSend('PUT', `${pathOf(id)}/resolve`),
  markRead: (id: string) => apiSend('PUT', `${pathOf(id)}/read`),
  start: (customerId: string) => sendOnce<ChatConversation>('POST', '/chat', { customerId }),
};
