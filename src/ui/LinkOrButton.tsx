import type { ReactNode } from 'react';
import { Link } from 'react-router';

interface LinkOrButtonProps {
  /** A path inside the app; wins over `onClick`. */
  href?: string;
  onClick?: () => void;
  /** Of a button alone. */
  disabled?: boolean;
  className: string;
  title?: string;
  'aria-label'?: string;
  children: ReactNode;
}

/** For an action that either leads to a page or happens here. */
export function LinkOrButton({ href, onClick, disabled, ...rest }: LinkOrButtonProps) {
  return href ? (
    <Link to={href} {...rest} />
  ) : (
    <button type="button" onClick={onClick} disabled={disabled} {...rest} />
  );
}
