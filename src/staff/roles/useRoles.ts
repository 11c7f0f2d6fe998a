import { useQuery } from '@tanstack/react-query';
import { readAllPages } from '#core/allPages.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { ROLES_KEY, type Role, rolesApi } from '#staff/roles/roles.ts';
import { fromList, onLatest } from '#ui/forms/onLatest.ts';
import { useRecordWrites } from '#ui/forms/useRecordWrites.ts';
import { usePagedList } from '#ui/lists/usePagedList.ts';

const TEXTS = {
  id: { ditambahkan: 'Role ditambahkan', diperbarui: 'Role diperbarui', dihapus: 'Role dihapus' },
  en: { ditambahkan: 'Role added', diperbarui: 'Role updated', dihapus: 'Role deleted' },
} satisfies TextDictionary;

const inputOf = ({ name, description, permissions, menus }: Role) => ({
  name,
  description,
  permissionIds: permissions.map((one) => one.id),
  menuKeys: menus,
});

export function useRoles() {
  const t = useT(TEXTS);
  const list = usePagedList({
    key: ROLES_KEY,
    pages: rolesApi.list,
  });
  const writes = useRecordWrites({
    key: ROLES_KEY,
    create: rolesApi.create,
    update: rolesApi.update,
    whole: onLatest(
      fromList(() => readAllPages((page) => rolesApi.list({ page, limit: 100 }))),
      { inputOf },
    ),
    remove: rolesApi.remove,
    done: { created: t('ditambahkan'), updated: t('diperbarui'), removed: t('dihapus') },
  });
  return { list, writes };
}

/** The names of the store's roles, to choose from. */
export function useRoleNames() {
  const { data, isSuccess } = useQuery({
    queryKey: [...ROLES_KEY, 'names'],
    queryFn: async () => (await rolesApi.list({ sort: 'name-asc', limit: 100 })).data.map(({ name }) => name),
  });
  return { roleNames: data ?? [], isLoaded: isSuccess };
}

/** Every action that a role can allow; nothing until they are known. */
export function usePermissions() {
  return useQuery({
    queryKey: [...ROLES_KEY, 'permissions'],
    queryFn: rolesApi.permissions,
    staleTime: 5 * 60_000,
  }).data;
}
