import { memo } from 'react';
import { cn } from '#core/cn.ts';
import { iconBody } from '#ui/iconStore.ts';

interface IconProps {
  /** "solar:" + name + "-" + style, written out in full: the build bundles what it finds by text. */
  name: string;
  className?: string;
  /** Only for an icon that stands alone and says something. */
  label?: string;
}

export const Icon = memo(function Icon({ name, className, label }: IconProps) {
  return (
    <svg
      viewBox="0 0 24 24"
      className={cn('size-5 shrink-0', className)}
      role={label ? 'img' : undefined}
      aria-label={label}
      aria-hidden={label ? undefined : true}
      // biome-ignore lint/security/noDangerouslySetInnerHtml: drawings from the icon package, added by the build
      dangerouslySetInnerHTML={{ __html: iconBody(name) }}
    />
  );
});
