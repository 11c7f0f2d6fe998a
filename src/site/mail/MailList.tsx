import { MailFolderTabs } from '#site/mail/MailFolderTabs.tsx';
import { MailListItem } from '#site/mail/MailListItem.tsx';
import type { MailFolder } from '#site/mail/mail.ts';
import type { Mailbox } from '#site/mail/useMailbox.ts';
import { EmptyState } from '#ui/EmptyState.tsx';
import { IconButton } from '#ui/IconButton.tsx';
import { Loaded } from '#ui/Loaded.tsx';
import { PageSteps } from '#ui/lists/PageSteps.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';

interface MailListProps {
  mailbox: Mailbox;
  onOpen: (uid: string) => void;
  onFolder: (folder: MailFolder) => void;
  onCompose: () => void;
}

export function MailList({ mailbox, onOpen, onFolder, onCompose }: MailListProps) {
  const { folder, search, page, selected, list } = mailbox;
  return (
    <>
      <div className="flex shrink-0 flex-col gap-3 border-b border-line p-4 pt-2">
        <div className="flex items-center justify-between">
          <h1 className="text-title">Email</h1>
          <IconButton
            icon="solar:pen-new-square-linear"
            label="Tulis email"
            title="Tulis email"
            onClick={onCompose}
            className="-mr-2 text-accent"
          />
        </div>
        <SearchBox value={search} onChange={mailbox.searchFor} placeholder="Cari email…" />
        <MailFolderTabs folder={folder} onFolder={onFolder} />
        {!mailbox.isConfigured && (
          <p role="status" className="rounded-control bg-warning-soft px-3 py-2 text-small text-warning">
            IMAP belum dikonfigurasi di server. Lihat EMAIL.md.
          </p>
        )}
      </div>
      <div className="min-h-0 flex-1 overflow-y-auto overscroll-contain">
        <Loaded query={list} failed="Gagal memuat email">
          {({ data: messages, meta }) => (
            <>
              {messages.length === 0 && <NoMail isSearch={search !== ''} folder={folder} />}
              <ul>
                {messages.map((message) => (
                  <li key={message.uid}>
                    <MailListItem
                      message={message}
                      isOpen={selected?.uid === message.uid && selected.folder === folder}
                      onOpen={() => onOpen(message.uid)}
                    />
                  </li>
                ))}
              </ul>
              <PageSteps page={page} pageCount={meta.totalPages} onChange={mailbox.setPage} />
            </>
          )}
        </Loaded>
      </div>
    </>
  );
}

function NoMail({ isSearch, folder }: { isSearch: boolean; folder: MailFolder }) {
  if (isSearch)
    return <EmptyState illus="search" title="Tidak ada hasil" description="Coba kata kunci lain." />;
  return (
    <EmptyState
      title="Belum ada email"
      description={
        folder === 'inbox' ? 'Email masuk akan muncul di sini.' : 'Email yang kamu kirim akan muncul di sini.'
      }
    />
  );
}
