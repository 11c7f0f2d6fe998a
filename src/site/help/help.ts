/**
 * How one screen, or one thing that it does, is used, told to a shop owner in plain Indonesian.
 *
 * - Write beside the running screen, then follow your own steps in it word for word.
 * - Buttons, fields and tabs stand between asterisks, exactly as the screen writes them: 'Ketuk *Simpan Bill*.'
 * - A menu entry gets its name from the menu: `Buka menu ${menu('stok')}.`
 * - What the shop itself has named, such as a product, has no mark.
 *
 * `npm test` fails on a marked name that no screen says any more.
 */
export interface HelpTopic {
  /** Its anchor: lower-case words joined by hyphens, found nowhere else in the catalogue. */
  id: string;
  title: string;
  /** The screen that it is about, with the query of its tab: "/settings?tab=pajak". */
  route?: string;
  /** One paragraph: what the screen is for. */
  summary: string;
  /** In their order. */
  steps?: string[];
  /** Facts and limits that one has to know. */
  details?: string[];
  /** What can't be undone, or doesn't work yet. The search leaves it out. */
  caution?: string[];
  tips?: string[];
}

export interface HelpCategory {
  /** Its anchor. */
  id: string;
  title: string;
  icon: string;
  /** About the operators' console: never shown on the help page. */
  internal?: true;
  topics: HelpTopic[];
}

export interface HelpHit {
  category: HelpCategory;
  topic: HelpTopic;
}

/** A topic's text in pieces: every second one is a name that was marked. */
export const splitNames = (text: string): string[] => text.split('*');

/** The topics that hold the text as it was typed, in the catalogue's order. */
export function findTopics(categories: HelpCategory[], query: string): HelpHit[] {
  const wanted = query.trim().toLowerCase();
  if (!wanted) return [];
  return categories.flatMap((category) =>
    category.topics
      .filter(({ title, summary, steps = [], details = [], tips = [] }) =>
        splitNames([title, summary, ...steps, ...details, ...tips].join(' '))
          .join('')
          .toLowerCase()
          .includes(wanted),
      )
      .map((topic) => ({ category, topic })),
  );
}
