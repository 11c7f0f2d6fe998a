import { useEffect, useState } from 'react';
import { useT } from '#core/lang.tsx';
import { getLastSyncTime } from '#core/session.ts';
import { TOPBAR_TEXTS } from '#shell/topbarTexts.ts';

/** Says how old the copies for offline work are. */
export function LastSync() {
  const t = useT(TOPBAR_TEXTS);
  const [time, setTime] = useState(getLastSyncTime);
  const [now, setNow] = useState(Date.now);

  useEffect(() => {
    const timer = setInterval(() => {
      setTime(getLastSyncTime());
      setNow(Date.now());
    }, 30_000);
    return () => clearInterval(timer);
  }, []);

  const minutes = time === null ? 0 : Math.floor((now - time) / 60_000);
  const label = () => {
    if (time === null) return t('sinkronBelum');
    if (minutes < 1) return t('sinkronBaruSaja');
    if (minutes < 60) return t('sinkronMenit', { n: minutes });
    return t('sinkronJam', { n: Math.floor(minutes / 60) });
  };
  return <p className="px-3 py-2 text-caption text-ink-faint">{label()}</p>;
}
