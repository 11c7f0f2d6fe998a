import { Badge } from '#ui/Badge.tsx';

/** The documents that a store's owner sent. People's files have long names. */
export function DocumentNames({ docs }: { docs: string[] }) {
  if (docs.length === 0) return '–';
  return (
    <span className="flex flex-wrap gap-1.5">
      {docs.map((doc) => (
        <Badge
          key={doc}
          className="max-w-full md:max-w-64"
          label={
            <span title={doc} className="min-w-0 truncate">
              {doc}
            </span>
          }
        />
      ))}
    </span>
  );
}
