import { useState } from 'react';
import { MailList } from '#site/mail/MailList.tsx';
import { MailMessagePane } from '#site/mail/MailMessagePane.tsx';
import { useMailbox } from '#site/mail/useMailbox.ts';
import { lazyPart } from '#ui/lazyPart.tsx';
import { TwoPanes } from '#ui/TwoPanes.tsx';
import { usePageTitle } from '#ui/usePageTitle.ts';

const MailComposeModal = lazyPart(
  async () => (await import('#site/mail/MailComposeModal.tsx')).MailComposeModal,
);

export default function MailPage() {
  const mailbox = useMailbox();
  const [isMessageShown, showMessage] = useState(false);
  const [isWriting, setWriting] = useState(false);
  usePageTitle('Email');

  return (
    <>
      <TwoPanes
        isOpened={isMessageShown}
        onBack={() => showMessage(false)}
        list={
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
        }
      >
        <MailMessagePane mailbox={mailbox} />
      </TwoPanes>
      {isWriting && <MailComposeModal aliases={mailbox.aliases} onClose={() => setWriting(false)} />}
    </>
  );
}
