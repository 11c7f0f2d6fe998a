import { type CSSProperties, useState } from 'react';

interface PreviewFrameProps {
  title: string;
  /** What it opens when it is made; from then on it goes its own way. */
  path: string;
  className?: string;
  style?: CSSProperties;
}

export function PreviewFrame({ path, title, ...look }: PreviewFrameProps) {
  const [firstPath] = useState(path);
  return <iframe src={firstPath} title={title} {...look} />;
}
