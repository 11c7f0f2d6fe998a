import { type TextDictionary, useT } from '#core/lang.tsx';
import { Button } from '#ui/Button.tsx';
import { copyText } from '#ui/copyText.ts';

const TEXTS = {
  id: { salin: 'Salin', disalin: 'Nameserver disalin' },
  en: { salin: 'Copy', disalin: 'Nameservers copied' },
} satisfies TextDictionary;

/** The hosts that a domain has to name at its registrar, to copy in one go. */
export function NameserverList({ names }: { names: string[] }) {
  const t = useT(TEXTS);
  if (names.length === 0) return null;
  return (
    <div className="flex items-end gap-3">
      <ul className="min-w-0 flex-1 font-mono break-all">
        {names.map((name) => (
          <li key={name}>{name}</li>
        ))}
      </ul>
      <Button small onClick={() => copyText(names.join('\n'), t('disalin'))}>
        {t('salin')}
      </Button>
    </div>
  );
}
