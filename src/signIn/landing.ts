const LANDING: Record<string, string | undefined> = { courier: '/kurir', kalpay_ops: '/sa/kalpay' };

/** The first page of somebody with that role. */
export const landingOf = (role: string): string => LANDING[role] ?? '/dashboard';
