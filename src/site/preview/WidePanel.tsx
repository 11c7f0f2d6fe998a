import { useState } from 'react';
import { DEVICE_MODES, type DeviceMode, frameSizeOf, type TabletSize } from '#site/preview/frameSizes.ts';
import { PreviewFrame } from '#site/preview/PreviewFrame.tsx';
import { Icon } from '#ui/Icon.tsx';
import { Tabs } from '#ui/Tabs.tsx';

const TABLET_SIZES: { value: TabletSize; label: string }[] = [
  { value: 's', label: 'S' },
  { value: 'm', label: 'M' },
  { value: 'l', label: 'L' },
];

/** The page as a laptop or a tablet shows it. */
export function WidePanel({ path, round }: { path: string; round: number }) {
  const [mode, setMode] = useState<DeviceMode>('desktop');
  const [tabletSize, setTabletSize] = useState<TabletSize>('m');
  const size = frameSizeOf(mode, tabletSize);
  return (
    <section className="flex min-w-0 flex-1 flex-col gap-3 p-3 max-md:h-dvh max-md:flex-none">
      <div className="flex flex-wrap items-center gap-2 text-small text-ink-soft">
        <Icon name={size ? 'solar:tablet-linear' : 'solar:monitor-linear'} />
        <strong className="font-semibold text-ink">
          {DEVICE_MODES.find(({ value }) => value === mode)!.label}
        </strong>
        <span className="numeric mr-auto">{size ? `${size.width} × ${size.height}` : '– × viewport'}</span>
        {size && <Tabs options={TABLET_SIZES} value={tabletSize} onChange={setTabletSize} />}
        <Tabs options={DEVICE_MODES} value={mode} onChange={setMode} />
      </div>
      <div className="flex min-h-0 flex-1 overflow-auto">
        <PreviewFrame
          key={`${mode} ${round}`}
          title={size ? 'Tablet preview' : 'Desktop preview'}
          path={path}
          style={size}
          className={
            size
              ? 'm-auto shrink-0 rounded-card bg-surface shadow-raised'
              : 'size-full rounded-card bg-surface shadow-raised'
          }
        />
      </div>
    </section>
  );
}
