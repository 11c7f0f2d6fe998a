import { formatDate } from '#core/dates.ts';
import { MailAvatar } from '#site/mail/MailAvatar.tsx';
import { MailBodyFrame } from '#site/mail/MailBodyFrame.tsx';
import { parseSender } from '#site/mail/mail.ts';
import type { Mailbox } from '#site/mail/useMailbox.ts';
import { ErrorState } from '#ui/ErrorState.tsx';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';
import { LoadingState } from '#ui/LoadingState.tsx';

export function MailMessagePane({ mailbox }: { mailbox: Mailbox }) {
  const { selected, message: query } = mailbox;
  if (!selected)
    return (
      <div className="m-auto flex flex-col items-center gap-1 p-6 text-center text-ink-soft">
        <Icon name="solar:letter-linear" className="mb-2 size-10 text-ink-faint" />
        <b className="text-section text-ink">Pilih email</b>
        Klik salah satu email di kiri untuk membaca
      </div>
    );
  if (query.isPending)
    return (
      <div className="p-6">
        <LoadingState rows={3} />
      </div>
    );
  const message = query.data;
  if (!message) return <ErrorState message="Gagal memuat isi email" onRetry={() => void query.refetch()} />;

  const { name } = parseSender(message.from);
  return (
    <article className="min-h-0 flex-1 overflow-y-auto p-4 md:p-6">
      <div className="flex items-start gap-3">
        <h2 className="min-w-0 flex-1 text-title break-words">{message.subject || '(tanpa subjek)'}</h2>
        <IconButton
          icon="solar:close-circle-linear"
          label="Tutup email"
          onClick={mailbox.close}
          className="-mt-2 -mr-2 hidden lg:flex"
        />
      </div>
      <div className="mt-4 mb-4 flex items-start gap-3 border-b border-line pb-4">
        <MailAvatar name={name} colorOf={message.from} />
        <div className="min-w-0 flex-1 text-small text-ink-soft">
          <b className="block text-body font-semibold break-words text-ink">{name}</b>
          <span className="block break-words">Kepada: {message.to || '–'}</span>
          {formatDate(message.date, 'id', 'fullMonth', 'numeric')} pukul{' '}
          {formatDate(message.date, 'id', 'time')}
        </div>
      </div>
      <MailBodyFrame key={message.uid} html={message.html} text={message.text} />
    </article>
  );
}
