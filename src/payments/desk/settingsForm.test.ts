import { expect, test } from 'vitest';
import type { KalpaySettings } from '#payments/desk/kalpayDesk.ts';
import { settingsForm, withEdits } from '#payments/desk/settingsForm.ts';

const SETTINGS = {
  enabled: false,
  vaFee: { bca: 6000, bni: 4500, bri: 4500, mandiri: 4500 },
  qrisFeePct: 0.7,
} as KalpaySettings;

test('edits of one bank leave the other banks, and the switch, as others have set them', () => {
  expect(settingsForm(SETTINGS)).toMatchObject({ enabled: false, 'vaFee.bni': 4500, qrisFeePct: 0.7 });
  expect(withEdits(SETTINGS, { 'vaFee.bni': 5000, qrisFeePct: 1 })).toEqual({
    enabled: false,
    vaFee: { bca: 6000, bni: 5000, bri: 4500, mandiri: 4500 },
    qrisFeePct: 1,
  });
});
