import { apiFetch, apiSend, type PagedList, qs, recordPath } from '#core/api.ts';

/** An action that a role can allow, in the backend's own words. */
export interface Permission {
  id: string;
  group: string;
  label: string;
}

/** What staff with this role may open and do. An account names its role by the role's name. */
export interface Role {
  id: string;
  name: string;
  description?: string | null;
  permissions: Permission[];
  /** Keys of the menu. */
  menus: string[];
  /** How many accounts have the role. */
  memberCount?: number | null;
}

export interface RoleInput {
  name: string;
  description?: string;
  permissionIds: string[];
  menuKeys: string[];
}

export const ROLES_KEY = ['roles'];

const pathOf = (id: string) => recordPath('/roles', id);

export const rolesApi = {
  list: (params: { search?: string; sort?: string; page?: number; limit?: number }) =>
    apiFetch<PagedList<Role>>(`/roles${qs(params)}`),
  permissions: () => apiFetch<Permission[]>('/roles/permissions'),
  create: (role: RoleInput) => apiSend<Role>('POST', '/roles', role),
  update: (id: string, role: RoleInput) => apiSend('PUT', pathOf(id), role),
  remove: (id: string) => apiSend('DELETE', pathOf(id)),
};

/** The app goes by these names: a role of the shop's own that had one would give or take what nobody meant. */
const BUILT_IN_NAMES = new Set(['owner', 'admin', 'courier', 'super_admin', 'platform_owner', 'kalpay_ops']);

export const isBuiltInRoleName = (name: string) => BUILT_IN_NAMES.has(name.trim().toLowerCase());
