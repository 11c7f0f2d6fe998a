import type { ActivityLogEntry } from '#platform/activityLog/activityLogEntry.ts';

/** The platform at a glance. */
export interface PlatformOverview {
  totalStores: number;
  activeStores: number;
  newStoresThisMonth: number;
  transactionsToday: number;
  pendingVerification: number;
  /** Registered in the last 7 days. */
  newestStores: { id: string; name: string; status: string }[];
  /** This month's, busiest first. */
  topStores: { id: string; name: string; totalTransactions: number }[];
  /** Of the last 24 hours. */
  recentActivity: Pick<ActivityLogEntry, 'id' | 'type' | 'action' | 'target' | 'meta' | 'createdAt'>[];
}

export type Trend = 'up' | 'down' | 'flat';

/** Whether new stores begin to sell and old ones go on. Percentages run from 0 to 100; null has no base. */
export interface PlatformGrowth {
  weeklyActive: {
    current: number;
    previous: number;
    totalStores: number;
    deltaPct: number | null;
    trend: Trend;
  };
  signupToFirstTx: {
    signups: number;
    withFirstTx: number;
    pct: number | null;
    medianHours: number | null;
    previousPct: number | null;
    previousMedianHours: number | null;
    trend: Trend;
  };
  churn: {
    activity: { base: number; lost: number; pct: number | null; previousPct: number | null; trend: Trend };
  };
}
