import type { ReactElement, ReactNode } from 'react';
import { KalpaySiteFrame } from '#payments/about/KalpaySiteFrame.tsx';

export interface LegalSection {
  title: string;
  /** Paragraphs; a list of texts stands as points. */
  content: (string | ReactElement | string[])[];
}

interface LegalTextProps {
  title: string;
  intro: ReactNode;
  sections: LegalSection[];
}

/** A long text in numbered sections, as wide as one reads with ease. */
export function LegalText({ title, intro, sections }: LegalTextProps) {
  return (
    <KalpaySiteFrame title={title}>
      <article className="mx-auto max-w-2xl px-4 py-10 text-section font-normal text-ink-soft">
        <h1 className="text-hero text-balance text-ink">{title}</h1>
        <div className="mt-3">{intro}</div>
        {sections.map((section, index) => (
          <section key={section.title} className="mt-8 flex flex-col gap-3">
            <h2 className="text-title text-ink">
              {index + 1}. {section.title}
            </h2>
            {section.content.map((part, place) =>
              Array.isArray(part) ? (
                <ul key={place} className="flex list-disc flex-col gap-1.5 pl-5">
                  {part.map((point) => (
                    <li key={point}>{point}</li>
                  ))}
                </ul>
              ) : (
                <p key={place}>{part}</p>
              ),
            )}
          </section>
        ))}
      </article>
    </KalpaySiteFrame>
  );
}
