import type { ReactNode } from 'react';
import { Link } from 'react-router';

interface LinkOrButtonProps {
  /** A path inside the app; wins over `onClick`. */
  href?: string;
  onClick?: () => void;
  className: string;
  title?: string;
  'aria-label'?: string;
  children: ReactNode;
}

/** For an action that either leads to a page or happens here. */
export function LinkOrButton({ href, onClick, ...rest }: LinkOrButtonProps) {
  return href ? <Link to={href} {...rest} /> : <button type="button" onClick={onClick} {...rest} />;
}
