import { withoutFormula } from '#core/csv.ts';
import type { ActivityLogEntry } from '#platform/activityLog/activityLogEntry.ts';

const FIELDS = ['type', 'action', 'target', 'meta', 'actorName', 'actorRole', 'ip', 'createdAt'] as const;

const quoted = (value: string) => `"${value.replaceAll('"', '""')}"`;

/** The log as a file: every field in quotes, and a name that a shop chose is never a formula. */
export function activityLogCsv(heads: string[], entries: ActivityLogEntry[]): string {
  const rows = entries.map((entry) => FIELDS.map((field) => withoutFormula(entry[field] ?? '')));
  return [heads, ...rows].map((row) => row.map(quoted).join(',')).join('\n');
}
