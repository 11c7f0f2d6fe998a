import { type PointerEvent, useState } from 'react';
import { cn } from '#core/cn.ts';
import { formatRupiah, formatRupiahCompact } from '#core/format.ts';
import {
  HEIGHT,
  labelledPoints,
  scaleMarks,
  shareOfWidth,
  smoothLinePath,
  WIDTH,
} from '#ui/report/trendShape.ts';

export interface TrendSeries {
  name: string;
  tone: 'success' | 'warning' | 'danger';
  /** Rupiah, one for each label. */
  values: number[];
}

interface TrendLineChartProps {
  /** Read out. */
  title: string;
  /** The points' names, from left to right. */
  labels: string[];
  /** What else is known of each point: "12 pesanan". */
  notes?: string[];
  /** The second one is dashed: its colour alone would not tell it apart for everyone. */
  series: TrendSeries[];
}

const TONES = { success: 'text-success', warning: 'text-warning', danger: 'text-danger' };
const isDashed = (index: number) => index > 0;

/** Money over time. The amounts of the picked point show beside it, on phones below the chart. */
export function TrendLineChart({ title, labels, notes, series }: TrendLineChartProps) {
  const [picked, setPicked] = useState<number>();
  const marks = scaleMarks(series.flatMap(({ values }) => values));
  const top = marks.at(-1)!;

  function pick(event: PointerEvent) {
    const { left, width } = event.currentTarget.getBoundingClientRect();
    const place = Math.round(((event.clientX - left) / width) * (labels.length - 1));
    setPicked(Math.max(0, Math.min(labels.length - 1, place)));
  }

  return (
    <figure className="flex flex-col gap-3">
      {series.length > 1 && <Legend series={series} />}
      <div aria-hidden className="flex gap-2">
        <div className="numeric relative h-40 w-14 shrink-0 text-right text-caption text-ink-faint">
          {marks.map((mark) => (
            <span
              key={mark}
              className="absolute right-0 translate-y-1/2 whitespace-nowrap"
              style={{ bottom: `${(mark / top) * 100}%` }}
            >
              {formatRupiahCompact(mark)}
            </span>
          ))}
        </div>
        <div className="min-w-0 flex-1 pr-1">
          <div
            className="relative h-40 touch-pan-y"
            onPointerDown={pick}
            onPointerMove={(event) => (event.pointerType === 'mouse' || event.buttons > 0) && pick(event)}
            // A finger's choice stays, to be read after it has lifted.
            onPointerLeave={(event) => event.pointerType === 'mouse' && setPicked(undefined)}
          >
            {marks.map((mark) => (
              <span
                key={mark}
                className="absolute inset-x-0 border-t border-line"
                style={{ bottom: `${(mark / top) * 100}%` }}
              />
            ))}
            <svg
              aria-hidden
              viewBox={`0 0 ${WIDTH} ${HEIGHT}`}
              preserveAspectRatio="none"
              className="absolute inset-0 size-full overflow-visible"
            >
              {series.map(({ name, tone, values }, index) => (
                <Line key={name} path={smoothLinePath(values, top)} tone={tone} dashed={isDashed(index)} />
              ))}
            </svg>
            {labels.length === 1 && <Marks at={0} points={1} series={series} top={top} />}
            {picked !== undefined && picked < labels.length && (
              <>
                <span
                  className="absolute inset-y-0 border-l border-ink-faint"
                  style={{ left: `${shareOfWidth(picked, labels.length) * 100}%` }}
                />
                <Marks at={picked} points={labels.length} series={series} top={top} />
                <AmountsBeside at={picked} labels={labels} notes={notes} series={series} />
              </>
            )}
          </div>
          <div className="relative mt-2 h-4 text-caption text-ink-faint">
            {labelledPoints(labels.length).map((point) => {
              const share = shareOfWidth(point, labels.length) * 100;
              return (
                <span
                  key={point}
                  className="absolute whitespace-nowrap"
                  // The first begins and the last ends with the chart.
                  style={{ left: `${share}%`, transform: `translateX(-${share}%)` }}
                >
                  {labels[point]}
                </span>
              );
            })}
          </div>
        </div>
      </div>
      {labels.length > 0 && (
        <div aria-hidden className="rounded-control bg-surface-muted px-3 py-2 text-small md:hidden">
          <Amounts
            at={Math.min(picked ?? Infinity, labels.length - 1)}
            labels={labels}
            notes={notes}
            series={series}
          />
        </div>
      )}
      <AmountsTable title={title} labels={labels} notes={notes} series={series} />
    </figure>
  );
}

function Line({ path, tone, dashed }: { path: string; tone: TrendSeries['tone']; dashed: boolean }) {
  if (!path) return null;
  return (
    <g className={TONES[tone]}>
      <path d={`${path}V${HEIGHT}H0Z`} fill="currentColor" fillOpacity={0.08} />
      <path
        d={path}
        fill="none"
        stroke="currentColor"
        strokeWidth={2.5}
        strokeDasharray={dashed ? '6 5' : undefined}
        strokeLinecap="round"
        strokeLinejoin="round"
        vectorEffect="non-scaling-stroke"
      />
    </g>
  );
}

function Legend({ series }: Pick<TrendLineChartProps, 'series'>) {
  return (
    <ul className="flex flex-wrap gap-x-6 gap-y-1 text-small">
      {series.map(({ name, tone, values }, index) => (
        <li key={name} className="flex items-center gap-2">
          <span
            className={cn('w-5 border-t-3 border-current', TONES[tone], isDashed(index) && 'border-dashed')}
          />
          <span className="text-ink-soft">{name}</span>
          <span className="numeric font-semibold">
            {formatRupiah(values.reduce((sum, value) => sum + value, 0))}
          </span>
        </li>
      ))}
    </ul>
  );
}

interface PointProps {
  at: number;
  points: number;
  series: TrendSeries[];
  top: number;
}

function Marks({ at, points, series, top }: PointProps) {
  return series.map(({ name, tone, values }) => (
    <span
      key={name}
      className={cn(
        'absolute size-2.5 -translate-x-1/2 translate-y-1/2 rounded-full border-2 border-surface bg-current',
        TONES[tone],
      )}
      style={{
        left: `${shareOfWidth(at, points) * 100}%`,
        bottom: `${(Math.max(0, values[at] ?? 0) / top) * 100}%`,
      }}
    />
  ));
}

type AmountsProps = { at: number } & Pick<TrendLineChartProps, 'labels' | 'notes' | 'series'>;

/** Beside the picked point, and never beyond the chart. */
function AmountsBeside(props: AmountsProps) {
  const { at, labels } = props;
  const share = shareOfWidth(at, labels.length) * 100;
  const isLeft = labels.length > 1 && at > 0.6 * labels.length;
  return (
    <div
      className={cn(
        'pointer-events-none absolute inset-x-0 top-0 z-10 hidden md:flex',
        isLeft && 'flex-row-reverse',
      )}
    >
      {/* Gives way where the amounts are too long to stand beside the point. */}
      <span style={{ flexBasis: `calc(${isLeft ? 100 - share : share}% + 12px)` }} />
      <div className="shrink-0 rounded-control border border-line bg-surface px-3 py-2 text-small whitespace-nowrap shadow-raised">
        <Amounts {...props} />
      </div>
    </div>
  );
}

function Amounts({ at, labels, notes, series }: AmountsProps) {
  return (
    <>
      <p className="font-semibold">{labels[at]}</p>
      {series.map(({ name, tone, values }) => (
        <p key={name} className="flex items-center gap-2">
          <span className={cn('size-2 rounded-full bg-current', TONES[tone])} />
          <span className="text-ink-soft">{name}</span>
          <span className="numeric ml-auto font-semibold">{formatRupiah(values[at] ?? 0)}</span>
        </p>
      ))}
      {notes && <p className="numeric text-ink-soft">{notes[at]}</p>}
    </>
  );
}

/** The chart for those who can't see it. */
function AmountsTable({ title, labels, notes, series }: TrendLineChartProps) {
  return (
    // Around the table: one keeps the width of its words, however narrow it is to be.
    <div className="sr-only">
      <table>
        <caption>{title}</caption>
        <thead>
          <tr>
            <td />
            {series.map(({ name }) => (
              <th key={name} scope="col">
                {name}
              </th>
            ))}
          </tr>
        </thead>
        <tbody>
          {labels.map((label, point) => (
            <tr key={label}>
              <th scope="row">{label}</th>
              {series.map(({ name, values }) => (
                <td key={name}>{formatRupiah(values[point] ?? 0)}</td>
              ))}
              {notes && <td>{notes[point]}</td>}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  );
}
