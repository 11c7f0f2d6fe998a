import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { mailRelativeTime, parseSender, toMailHtml } from '#site/mail/mail.ts';

beforeEach(() => void vi.useFakeTimers({ now: new Date('2027-03-20T12:00:00') }));
afterEach(() => void vi.useRealTimers());

test.each([
  ['"Maya Lestari" <maya@toko.test>', 'Maya Lestari', 'maya@toko.test'],
  ['Toko "Maju" Jaya<maju@toko.test>', 'Toko Maju Jaya', 'maju@toko.test'],
  ['"" <maya@toko.test>', 'maya@toko.test', 'maya@toko.test'],
  ['maya@toko.test', 'maya@toko.test', 'maya@toko.test'],
  ['<maya@toko.test> lewat milis', '<maya@toko.test> lewat milis', '<maya@toko.test> lewat milis'],
])('the sender %s', (from, name, address) => {
  expect(parseSender(from)).toEqual({ name, address });
});

test.each([
  [59, 'baru saja'],
  [59 * 60, '59m'],
  [90 * 60, '1j'],
  [30 * 3600, '1h'],
  [8 * 24 * 3600, '12 Mar'],
])('a message of %d seconds ago', (seconds, label) => {
  expect(mailRelativeTime(new Date(Date.now() - seconds * 1000).toISOString())).toBe(label);
});

test('what is typed arrives as text, in its paragraphs', () => {
  expect(toMailHtml('Halo <b>Budi</b> & "Ani"\nApa kabar?\n\n\nSalam')).toBe(
    '<p>Halo &lt;b&gt;Budi&lt;/b&gt; &amp; &quot;Ani&quot;<br>Apa kabar?</p><p>Salam</p>',
  );
});
