import { useEffect, useRef, useState } from 'react';
import { LARGEST_PHONE_SCALE, PHONE_FRAME, phoneScaleFor } from '#site/preview/frameSizes.ts';
import { PreviewFrame } from '#site/preview/PreviewFrame.tsx';
import { Icon } from '#ui/Icon.tsx';

const { width, height } = PHONE_FRAME;

/** A phone's page at its own size, scaled down to the room that there is. */
export function PhonePanel({ path, round }: { path: string; round: number }) {
  const [scale, setScale] = useState(LARGEST_PHONE_SCALE);
  const column = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const observer = new ResizeObserver(([entry]) => setScale(phoneScaleFor(entry!.contentRect.height)));
    observer.observe(column.current!);
    return () => observer.disconnect();
  }, []);

  return (
    <section className="flex shrink-0 flex-col items-center gap-3 border-line p-3 max-md:h-dvh max-md:border-t md:border-l">
      <p className="flex min-h-11 items-center gap-2 text-small text-ink-soft">
        <Icon name="solar:smartphone-linear" />
        <strong className="font-semibold text-ink">Mobile</strong>
        <span className="numeric">
          {width} × {height} · {Math.round(scale * 100)}%
        </span>
      </p>
      <div ref={column} className="min-h-0 flex-1">
        <div
          style={{ width: width * scale, height: height * scale }}
          className="overflow-hidden rounded-card bg-surface shadow-raised"
        >
          <PreviewFrame
            key={round}
            title="Mobile preview"
            path={path}
            className="origin-top-left"
            style={{ width, height, scale }}
          />
        </div>
      </div>
    </section>
  );
}
