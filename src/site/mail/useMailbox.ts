import { keepPreviousData, useMutation, useQuery, useQueryClient } from '@tanstack/react-query';
import { useState } from 'react';
import { folderKey, MAIL_KEY, type MailFolder, mailApi } from '#site/mail/mail.ts';

const PAGE_SIZE = 30;

/** The user's mail: one folder with its search and pages, and the message that is open. */
export function useMailbox() {
  const queryClient = useQueryClient();
  const [folder, setFolder] = useState<MailFolder>('inbox');
  const [search, setSearch] = useState('');
  const [page, setPage] = useState(1);
  const [selected, select] = useState<{ folder: MailFolder; uid: string }>();

  const aliases = useQuery({
    queryKey: [...MAIL_KEY, 'aliases'],
    queryFn: mailApi.aliases,
    staleTime: 5 * 60_000,
  });
  const list = useQuery({
    queryKey: [...folderKey(folder), { page, search }],
    queryFn: () => mailApi.list(folder, { limit: PAGE_SIZE, page, search }),
    placeholderData: keepPreviousData,
  });
  const message = useQuery({
    queryKey: [...folderKey(selected?.folder ?? folder), selected?.uid],
    queryFn: () => mailApi.read(selected!.folder, selected!.uid),
    enabled: selected !== undefined,
  });
  const markRead = useMutation({
    mutationFn: mailApi.markRead,
    onSuccess: () => void queryClient.invalidateQueries({ queryKey: folderKey('inbox') }),
  });

  return {
    folder,
    search,
    page,
    setPage,
    selected,
    list,
    message,
    aliases: aliases.data?.aliases ?? [],
    isConfigured: aliases.data?.configured ?? true,
    openFolder(next: MailFolder) {
      setFolder(next);
      setPage(1);
      select(undefined);
    },
    searchFor(text: string) {
      setSearch(text);
      setPage(1);
    },
    open(uid: string) {
      select({ folder, uid });
      if (folder === 'inbox') markRead.mutate(uid);
    },
    close: () => select(undefined),
  };
}

export type Mailbox = ReturnType<typeof useMailbox>;
