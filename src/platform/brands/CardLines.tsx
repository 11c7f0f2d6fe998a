interface CardLinesProps {
  /** What it is about. */
  head: string;
  /** One thing a line. */
  lines: (string | false | null | undefined)[];
}

/** What a card tells below its name. */
export function CardLines({ head, lines }: CardLinesProps) {
  return (
    <div className="numeric pr-4 pb-3 pl-16 text-small break-words text-ink-soft">
      <p className="text-body font-semibold text-ink">{head}</p>
      {lines.map((line) => line && <p key={line}>{line}</p>)}
    </div>
  );
}
