import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: 'unit',
          include: ['{src,backend,scripts}/**/*.test.{ts,tsx}'],
          testTimeout: 60_000,
        },
      },
      {
        test: {
          name: 'journeys',
          include: ['e2e/**/*.test.ts'],
          testTimeout: 90_000,
          // The usual second is too short for a busy machine.
          expect: { poll: { timeout: 20_000 } },
          // The shop's own time zone, for the backend as for the browser.
          env: { TZ: 'Asia/Jakarta' },
        },
      },
    ],
  },
});
