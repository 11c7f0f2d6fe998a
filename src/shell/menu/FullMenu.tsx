import { useState } from 'react';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { MenuLinks } from '#shell/menu/MenuLinks.tsx';
import { NavItems } from '#shell/menu/NavItems.tsx';
import { NavLeaf } from '#shell/menu/NavLeaf.tsx';
import { navSections } from '#shell/menu/navSections.ts';
import { useNavLabel } from '#shell/menu/useNavLabel.ts';
import { useVisibleNav } from '#shell/menu/useVisibleNav.ts';
import { OpenPosButton } from '#shell/OpenPosButton.tsx';
import { SearchBox } from '#ui/lists/SearchBox.tsx';

const TEXTS = {
  id: { cari: 'Cari dari {n} menu...', takCocok: 'Tidak ada menu yang cocok.' },
  en: { cari: 'Search {n} menus...', takCocok: 'No menu matches.' },
} satisfies TextDictionary;

const CARD = 'rounded-card border border-line bg-surface p-1.5 shadow-card';

/** The menu by sections, with a search over all of it. */
export function FullMenu() {
  const t = useT(TEXTS);
  const navLabel = useNavLabel();
  const nav = useVisibleNav();
  const sections = navSections(nav);
  const [search, setSearch] = useState('');

  const links = sections.flatMap(({ title, items }) =>
    items
      .filter(({ key }) => key !== 'sa-white-label')
      .flatMap((item) => {
        const name = navLabel(item.key, item.label);
        if (!item.children) return [{ item, section: navLabel(title, title), names: name }];
        // Who types "pengaturan" looks for what opens under that entry.
        return item.children.map((child) => ({
          item: { ...child, icon: item.icon },
          section: name,
          names: `${navLabel(child.key, child.label)}\n${name}`,
        }));
      }),
  );
  const wanted = search.trim().toLowerCase();
  const matches = links.filter(({ names }) => names.toLowerCase().includes(wanted));

  return (
    <div className="flex flex-col gap-4 pb-4">
      <SearchBox value={search} onChange={setSearch} placeholder={t('cari', { n: links.length })} />
      <MenuLinks>
        {wanted === '' ? (
          <div aria-busy={!nav.isSettled} className="gap-4 md:columns-2 xl:columns-3">
            {sections.map((section) => (
              // Not by its title: a store may give two sections the same one.
              <section key={section.items[0]?.key} className="mb-4 break-inside-avoid">
                <h2 className="px-1 pb-1.5 text-caption font-semibold tracking-wide text-ink-faint uppercase">
                  {navLabel(section.title, section.title)}
                </h2>
                <div className={CARD}>
                  <NavItems items={section.items} />
                </div>
              </section>
            ))}
          </div>
        ) : (
          <div className={CARD}>
            {matches.map(({ item, section }) => (
              <NavLeaf key={item.key} item={item} active={false} note={section} />
            ))}
            {matches.length === 0 && <p className="px-3 py-8 text-center text-ink-soft">{t('takCocok')}</p>}
          </div>
        )}
      </MenuLinks>
      <OpenPosButton />
    </div>
  );
}
