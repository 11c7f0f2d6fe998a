export type PlatformRole = 'super_admin' | 'operator' | 'support' | 'finance';

/** An account of the platform's own staff. */
export interface PlatformAdmin {
  id: string;
  name: string;
  email: string;
  role: PlatformRole;
  status: 'active' | 'inactive';
  lastLoginAt: string | null;
}

export type PlatformAdminInput = Pick<PlatformAdmin, 'name' | 'email' | 'role'>;
