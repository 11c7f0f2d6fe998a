import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: { include: ['{src,backend,scripts}/**/*.test.{ts,tsx}'] },
});
