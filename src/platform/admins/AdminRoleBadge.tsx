import { PLATFORM_ADMIN_ROLES } from '#platform/admins/adminRoles.ts';
import { Badge } from '#ui/Badge.tsx';

export function AdminRoleBadge({ role }: { role: string }) {
  const known = PLATFORM_ADMIN_ROLES.find((one) => one.role === role);
  return <Badge label={known?.label ?? '–'} variant={known?.look} />;
}
