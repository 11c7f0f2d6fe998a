export type TabletSize = 's' | 'm' | 'l';
export type DeviceMode = 'desktop' | 'tablet-portrait' | 'tablet-landscape';

interface FrameSize {
  width: number;
  height: number;
}

/** Upright, in CSS pixels. */
export const TABLET_FRAME_SIZES: Record<TabletSize, FrameSize> = {
  s: { width: 600, height: 960 },
  m: { width: 768, height: 1024 },
  l: { width: 834, height: 1194 },
};

export const PHONE_FRAME: FrameSize = { width: 390, height: 844 };

export const DEVICE_MODES: { value: DeviceMode; label: string }[] = [
  { value: 'desktop', label: 'Desktop' },
  { value: 'tablet-portrait', label: 'Tablet ↕' },
  { value: 'tablet-landscape', label: 'Tablet ↔' },
];

/** Undefined for a frame that fills its place. */
export function frameSizeOf(mode: DeviceMode, size: TabletSize): FrameSize | undefined {
  if (mode === 'desktop') return undefined;
  const { width, height } = TABLET_FRAME_SIZES[size];
  return mode === 'tablet-portrait' ? { width, height } : { width: height, height: width };
}

export const LARGEST_PHONE_SCALE = 0.85;

/** What fits a phone into a column of this height. */
export const phoneScaleFor = (columnHeight: number): number =>
  Math.min(LARGEST_PHONE_SCALE, Math.max(0.2, (columnHeight - 12) / PHONE_FRAME.height));
