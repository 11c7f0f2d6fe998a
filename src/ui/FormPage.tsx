import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { Breadcrumb } from '#ui/Breadcrumb.tsx';
import { Button } from '#ui/Button.tsx';
import { buttonClass } from '#ui/buttonClass.ts';
import { FormActionBar } from '#ui/FormActionBar.tsx';

const TEXTS = {
  id: { batal: 'Batal', menyimpan: 'Menyimpan…' },
  en: { batal: 'Cancel', menyimpan: 'Saving…' },
} satisfies TextDictionary;

interface FormPageProps {
  title: string;
  /** The list that the form belongs to; cancelling leads there. */
  parentLabel: string;
  parentHref: string;
  saveLabel: string;
  onSave: () => void;
  saving?: boolean;
  disabled?: boolean;
  /** Further buttons beside cancel and save on wide screens. */
  tools?: ReactNode;
  children: ReactNode;
}

/** A form of its own page: the way back above it, and save within reach at every width. */
export function FormPage({ title, parentLabel, parentHref, children, tools, ...save }: FormPageProps) {
  const t = useT(TEXTS);
  const { saveLabel, onSave, saving, disabled } = save;
  return (
    <div className="flex flex-col gap-4">
      <Breadcrumb parentLabel={parentLabel} parentHref={parentHref} currentLabel={title} />
      <div className="hidden items-center gap-2 md:flex">
        <h1 className="mr-auto text-title">{title}</h1>
        {tools}
        <Link to={parentHref} className={buttonClass('secondary')}>
          {t('batal')}
        </Link>
        <Button look="primary" busy={saving} disabled={disabled} onClick={onSave}>
          {saving ? t('menyimpan') : saveLabel}
        </Button>
      </div>
      {children}
      {/* The bar at the foot of the phone hides nothing of the last field. */}
      <div className="h-20 mb-safe md:hidden" />
      <FormActionBar cancelHref={parentHref} {...save} />
    </div>
  );
}

/** One group of a form's fields. */
export function FormCard({
  title,
  aside,
  children,
}: {
  title: string;
  aside?: ReactNode;
  children: ReactNode;
}) {
  return (
    <section className="flex flex-col gap-4 rounded-card border border-line bg-surface p-4 shadow-card md:p-5">
      <div className="flex min-h-6 items-center justify-between gap-3">
        <h2 className="text-section">{title}</h2>
        {aside}
      </div>
      {children}
    </section>
  );
}

/** A word of help that belongs to the whole card. */
export function CardNote({ children }: { children: ReactNode }) {
  return <p className="-mt-2 text-caption text-pretty text-ink-soft">{children}</p>;
}
