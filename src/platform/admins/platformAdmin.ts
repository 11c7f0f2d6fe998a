/** An account of the platform's own staff. */
export interface PlatformAdmin {
  id: string;
  name: string;
  email: string;
  /** "super_admin", "operator", "support" or "finance". */
  role: string;
  status: 'active' | 'inactive';
  lastLoginAt: string | null;
}

export type PlatformAdminInput = Pick<PlatformAdmin, 'name' | 'email' | 'role'>;
