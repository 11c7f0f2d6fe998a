import { useState } from 'react';
import { cn } from '#core/cn.ts';
import { MailList } from '#site/mail/MailList.tsx';
import { MailMessagePane } from '#site/mail/MailMessagePane.tsx';
import { useMailbox } from '#site/mail/useMailbox.ts';
import { Icon } from '#ui/Icon.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { useBackClose } from '#ui/overlays/useBackClose.ts';
import { useMinWidth } from '#ui/useMinWidth.ts';
import { usePageTitle } from '#ui/usePageTitle.ts';

const MailComposeModal = lazyPart(
  async () => (await import('#site/mail/MailComposeModal.tsx')).MailComposeModal,
);

export default function MailPage() {
  const mailbox = useMailbox();
  /** A phone shows one of the two panes. */
  const [isMessageShown, showMessage] = useState(false);
  const [isWriting, setWriting] = useState(false);
  const isPhone = useMinWidth('md') === false;
  useBackClose(isPhone && isMessageShown, () => showMessage(false), { isPane: true });
  usePageTitle('Email');

  return (
    <div
      data-fills-window="always"
      data-fills-phone={isMessageShown ? '' : undefined}
      className={cn('-mx-4 flex min-h-0 flex-1 bg-surface md:-m-6', !isMessageShown && '-mt-4')}
    >
      <section
        className={cn(
          'min-h-0 w-full flex-col border-line md:flex md:w-80 md:shrink-0 md:border-r lg:w-96',
          isMessageShown ? 'hidden' : 'flex',
        )}
      >
        <MailList
          mailbox={mailbox}
          onOpen={(uid) => {
            mailbox.open(uid);
            showMessage(true);
          }}
          onFolder={(folder) => {
            mailbox.openFolder(folder);
            showMessage(false);
          }}
          onCompose={() => setWriting(true)}
        />
      </section>
      <section className={cn('min-h-0 min-w-0 flex-1 flex-col md:flex', isMessageShown ? 'flex' : 'hidden')}>
        <button
          type="button"
          onClick={() => showMessage(false)}
          className="flex h-11 shrink-0 items-center gap-2 border-b border-line px-4 text-body font-semibold text-ink-soft md:hidden"
        >
          <Icon name="solar:arrow-left-linear" />
          Kembali ke daftar
        </button>
        <MailMessagePane mailbox={mailbox} />
      </section>
      {isWriting && <MailComposeModal aliases={mailbox.aliases} onClose={() => setWriting(false)} />}
    </div>
  );
}
