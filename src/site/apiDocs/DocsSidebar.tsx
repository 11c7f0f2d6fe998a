import { useEffect, useRef, useState } from 'react';
import { cn } from '#core/cn.ts';
import { type ApiDocGroup, titleOf } from '#site/apiDocs/apiDocs.ts';
import { MethodBadge } from '#site/apiDocs/MethodBadge.tsx';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';
import { useOutsidePress } from '#ui/overlays/useOutsidePress.ts';

const OVERVIEW = [
  { id: 'overview', title: 'Response Format' },
  { id: 'errors', title: 'Error Handling' },
];
const OUTLINE = { outline: '2px solid var(--color-accent)' };

const rowClass =
  'flex min-h-10 w-full items-center gap-2 rounded-control px-3 text-left hover:bg-accent-soft max-md:min-h-11';

interface DocsSidebarProps {
  /** The groups with the endpoints that match the query. */
  groups: ApiDocGroup[];
  query: string;
  onQuery: (query: string) => void;
}

/** Searches and lists the endpoints. On phones the list opens below the search field. */
export function DocsSidebar({ groups, query, onQuery }: DocsSidebarProps) {
  const [openNames, setOpenNames] = useState<ReadonlySet<string>>(new Set());
  const [isListOpen, setListOpen] = useState(false);
  const box = useRef<HTMLElement>(null);
  useOutsidePress(box, isListOpen, () => setListOpen(false));
  const found = groups.reduce((sum, { endpoints }) => sum + endpoints.length, 0);

  useEffect(() => {
    if (query) setOpenNames((names) => new Set([...names, ...groups.map(({ name }) => name)]));
  }, [query, groups]);

  useEffect(() => {
    function onKeyDown(event: KeyboardEvent) {
      const field = box.current!.querySelector('input')!;
      const isTyping = (event.target as Element).matches('input, textarea');
      if (event.key === '/' && !isTyping) field.focus();
      else if (event.key.toLowerCase() === 'k' && (event.ctrlKey || event.metaKey)) {
        field.focus();
        field.select();
      } else if (event.key === 'Escape' && event.target === field) {
        onQuery('');
        field.blur();
      } else return;
      event.preventDefault();
    }
    document.addEventListener('keydown', onKeyDown);
    return () => document.removeEventListener('keydown', onKeyDown);
  }, [onQuery]);

  function toggle(name: string) {
    const names = new Set(openNames);
    if (!names.delete(name)) names.add(name);
    setOpenNames(names);
  }

  function goTo(id: string, isRinged = false) {
    setListOpen(false);
    const target = document.getElementById(id);
    target?.scrollIntoView({ behavior: 'smooth' });
    if (isRinged) target?.animate([OUTLINE, OUTLINE], 1500);
  }

  return (
    <nav
      ref={box}
      aria-label="Endpoints"
      className="sticky top-0 z-10 flex shrink-0 flex-col border-line bg-surface max-md:border-b md:static md:w-72 md:border-r"
    >
      <div className="flex items-center gap-1 p-3">
        <SearchBox
          value={query}
          onChange={(text) => {
            onQuery(text);
            setListOpen(true);
          }}
          placeholder="Search endpoints..."
          className="min-w-0 flex-1"
        />
        <IconButton
          icon="solar:list-linear"
          label="All endpoints"
          aria-expanded={isListOpen}
          onClick={() => setListOpen(!isListOpen)}
          className="md:hidden"
        />
      </div>
      <div
        className={cn(
          'min-h-0 overflow-y-auto px-3 pb-3 max-md:max-h-[60dvh]',
          !isListOpen && 'max-md:hidden',
        )}
      >
        {query && (
          <p role="status" className="px-3 py-1 text-small text-ink-soft">
            {found} {found === 1 ? 'endpoint' : 'endpoints'} found
          </p>
        )}
        <h2 className="px-3 py-2 text-small font-semibold text-ink-faint">Overview</h2>
        {OVERVIEW.map(({ id, title }) => (
          <button key={id} type="button" onClick={() => goTo(id)} className={rowClass}>
            {title}
          </button>
        ))}
        {groups.map(({ name, endpoints }) => {
          const isOpen = openNames.has(name);
          return (
            <section key={name}>
              <button
                type="button"
                aria-expanded={isOpen}
                onClick={() => toggle(name)}
                className={cn(rowClass, 'font-semibold')}
              >
                <span className="min-w-0 flex-1 truncate">{name}</span>
                <span className="numeric text-small font-normal text-ink-faint">{endpoints.length}</span>
                <Icon
                  name="solar:alt-arrow-down-linear"
                  className={cn('size-4 text-ink-faint transition-transform', isOpen && 'rotate-180')}
                />
              </button>
              {isOpen &&
                endpoints.map((endpoint) => (
                  <button
                    key={endpoint.id}
                    type="button"
                    onClick={() => goTo(endpoint.id, true)}
                    className={cn(rowClass, 'text-small text-ink-soft')}
                  >
                    <MethodBadge method={endpoint.method} isShort />
                    <span className="min-w-0 truncate">{titleOf(endpoint)}</span>
                  </button>
                ))}
            </section>
          );
        })}
      </div>
    </nav>
  );
}
