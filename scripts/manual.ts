import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { escapeHtml } from '#core/escapeHtml.ts';
import { helpCategories } from '#site/help/catalogue.ts';
import { type HelpTopic, splitNames } from '#site/help/help.ts';

const line = (text: string) =>
  splitNames(escapeHtml(text))
    .map((piece, i) => (i % 2 ? `<b>${piece}</b>` : piece))
    .join('');

const list = (tag: 'ol' | 'ul', lines: string[] = []) =>
  lines.length > 0 ? `<${tag}>${lines.map((text) => `<li>${line(text)}</li>`).join('')}</${tag}>` : '';

const box = (label: string, lines: string[] = []) =>
  lines.length > 0 ? `<aside><b>${label}</b>${list('ul', lines)}</aside>` : '';

const topicText = ({ id, title, summary, steps, details, caution, tips }: HelpTopic) =>
  `<article id="${id}"><h3>${escapeHtml(title)}</h3><p>${line(summary)}</p>${list('ol', steps)}` +
  `${box('Detail penting', details)}${box('Peringatan', caution)}${box('Tips & Catatan', tips)}</article>`;

const STYLE = `
body { max-width: 720px; margin: 0 auto; padding: 32px 16px 64px; color: #171a2b; font: 16px/26px system-ui, sans-serif; }
a { color: #34407d; } h1 { font-size: 28px; line-height: 36px; } h2 { margin-top: 56px; font-size: 22px; } h3 { margin: 32px 0 4px; font-size: 17px; }
b { font-weight: 600; } nav li { padding: 6px 0; } p { margin: 4px 0; } li { margin: 4px 0; } aside { margin: 12px 0; padding: 12px 16px; border-radius: 10px; background: #f6f7fb; } aside ul { margin: 4px 0; }
@media print { body { padding: 0; font-size: 12px; line-height: 18px; } .screen { display: none; } h2 { break-before: page; } article { break-inside: avoid; } }`;

/** The whole help catalogue as one document to read through or to print, without any script. */
export function writeManual(client: string): void {
  const parts = helpCategories();
  const contents = parts
    .map(({ id, title }) => `<li><a href="#${id}">${escapeHtml(title)}</a></li>`)
    .join('');
  const chapters = parts
    .map(
      ({ id, title, topics }, i) =>
        `<section id="${id}"><h2>Bagian ${i + 1}. ${escapeHtml(title)}</h2>${topics.map(topicText).join('')}</section>`,
    )
    .join('');
  const folder = join(client, 'panduan/buku');
  mkdirSync(folder, { recursive: true });
  writeFileSync(
    join(folder, 'index.html'),
    `<!doctype html><html lang="id"><head><meta charset="utf-8"><meta name="viewport" content="width=device-width, initial-scale=1"><title>Buku Panduan Kalvoro</title><meta name="description" content="Semua fitur Kalvoro, disusun per bagian."><link rel="icon" href="/kalvoro-favicon.ico" sizes="any"><style>${STYLE}</style></head><body><p class="screen"><a href="/bantuan/">← Bantuan</a></p><h1>Buku Panduan Kalvoro</h1><nav aria-label="Daftar isi"><ol>${contents}</ol></nav>${chapters}</body></html>`,
  );
}
