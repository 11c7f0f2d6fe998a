import { type CSSProperties, useState } from 'react';

interface PreviewFrameProps {
  title: string;
  /** What the frame opens at first. Later changes leave it alone: its page moves by itself. */
  path: string;
  className?: string;
  style?: CSSProperties;
}

export function PreviewFrame({ path, title, ...look }: PreviewFrameProps) {
  const [firstPath] = useState(path);
  return <iframe src={firstPath} title={title} {...look} />;
}
