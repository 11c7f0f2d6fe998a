interface MarkupProps {
  /** Made by `renderJsonHtml` or `docTextHtml`, which escape every text in it. */
  html: string;
  className?: string;
}

export function Markup({ html, className }: MarkupProps) {
  // biome-ignore lint/security/noDangerouslySetInnerHtml: escaped
  return <span className={className} dangerouslySetInnerHTML={{ __html: html }} />;
}
