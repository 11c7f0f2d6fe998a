import type { MailFolder } from '#site/mail/mail.ts';
import { Tabs } from '#ui/Tabs.tsx';

const FOLDERS: { value: MailFolder; label: string }[] = [
  { value: 'inbox', label: 'Masuk' },
  { value: 'sent', label: 'Terkirim' },
];

interface MailFolderTabsProps {
  folder: MailFolder;
  onFolder: (folder: MailFolder) => void;
}

export function MailFolderTabs({ folder, onFolder }: MailFolderTabsProps) {
  return <Tabs options={FOLDERS} value={folder} onChange={onFolder} className="md:w-full" />;
}
