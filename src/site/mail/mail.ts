import { apiFetch, apiSend, type PagedList, qs } from '#core/api.ts';
import { formatDate, shortAge } from '#core/dates.ts';
import { escapeHtml } from '#core/escapeHtml.ts';
import { AVATAR_COLORS } from '#customers/customerColor.ts';
import { sendOnce } from '#offline/sendOnce.ts';

export type MailFolder = 'inbox' | 'sent';

export interface MailMessage {
  /** Names it within its folder. */
  uid: string;
  /** A bare address, or a name with the address in angle brackets. */
  from: string;
  to?: string;
  subject: string;
  date: string;
  seen?: boolean;
  /** The content; lists come without it. */
  html?: string;
  text?: string;
}

interface MailAliases {
  /** Addresses that the user may send from, the usual one first. */
  aliases: string[];
  configured: boolean;
}

interface NewMail {
  to: string;
  subject: string;
  html: string;
  from?: string;
}

export const MAIL_KEY = ['mail'];
export const folderKey = (folder: MailFolder) => [...MAIL_KEY, folder];

export const mailApi = {
  aliases: () => apiFetch<MailAliases>('/mail/aliases'),
  list: (folder: MailFolder, query: { limit: number; page: number; search: string }) =>
    apiFetch<PagedList<MailMessage>>(`/mail/${folder}${qs(query)}`),
  read: (folder: MailFolder, uid: string) =>
    apiFetch<MailMessage | null>(`/mail/message/${encodeURIComponent(uid)}${qs({ mailbox: folder })}`),
  markRead: (uid: string) => apiSend('PATCH', `/mail/read/${encodeURIComponent(uid)}`),
  /** Not sent a second time when its answer was lost. */
  send: (mail: NewMail) => sendOnce<{ sent: boolean }>('POST', '/mail/send', mail, '/mail/sent'),
};

export function parseSender(from: string): { name: string; address: string } {
  const parts = /^(.*?)\s*<([^<>]*)>$/s.exec(from);
  if (!parts) return { name: from, address: from };
  const address = parts[2]!;
  return { name: parts[1]!.replaceAll('"', '').trim() || address, address };
}

export function avatarColor(text: string): string {
  const sum = [...text].reduce((total, sign) => total + sign.charCodeAt(0), 0);
  return AVATAR_COLORS[sum % AVATAR_COLORS.length]!;
}

const WEEK = 7 * 24 * 3_600_000;

/** How old a message is, and from a week on its day. */
export function mailRelativeTime(date: string): string {
  return Date.now() - Date.parse(date) < WEEK
    ? shortAge(date, 'baru saja')
    : formatDate(date, 'id', 'dayMonth');
}

/** What was typed, as a mail's content: each paragraph for itself, and nothing of it as markup. */
export function toMailHtml(text: string): string {
  return text
    .split(/\n{2,}/)
    .map((part) => escapeHtml(part).replaceAll('\n', '<br>'))
    .map((part) => `<p>${part}</p>`)
    .join('');
}
