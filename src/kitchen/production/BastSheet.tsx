import { parseDateText } from '#core/dates.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { SppgProduction } from '#kitchen/sppgRecords.ts';
import { PrintSheet } from '#printing/PrintSheet.tsx';
import type { Paper } from '#printing/paper.ts';
import { escapeHtml } from '#printing/printedText.ts';

const TEXTS = { id: { cetakBast: 'Cetak BAST' }, en: { cetakBast: 'Print BAST' } } satisfies TextDictionary;

const CSS = `
.bast { color: #111; font: 13px/1.5 Arial, sans-serif; }
.bast h1 { margin: 0; font-size: 20px; font-weight: 700; }
.bast p { margin: 12px 0 0; }
.bast table { width: 100%; margin-top: 16px; border-collapse: collapse; }
.bast th, .bast td { padding: 8px; border: 1px solid #999; text-align: left; overflow-wrap: anywhere; }
.bast th { background: #f3f4f6; }
.bast tr { break-inside: avoid; }
.bast .portions { text-align: right; }
.bast .sign { width: 26%; }
.bast .head { margin-top: 48px; break-inside: avoid; }
`;

/** The handover report, which each school signs. It is an official paper, so always in Indonesian. */
function bastPaper({ menu, date, portions, distributions = [] }: SppgProduction): Paper {
  const rows = distributions.map(
    ({ titik, portions: share }, index) => `<tr><td>${index + 1}</td><td>${escapeHtml(titik?.name ?? '')}</td>
<td>${escapeHtml(titik?.pjName ?? '')}</td><td class="portions">${formatNumber(share)}</td><td></td></tr>`,
  );
  const name = menu?.name || '-';
  return {
    name: `BAST ${name}`,
    css: CSS,
    html: `<div class="bast"><h1>BERITA ACARA SERAH TERIMA (BAST)</h1>
<p>Program Makan Bergizi Gratis (MBG)<br>Menu: <strong>${escapeHtml(name)}</strong> · Tanggal: ${
      parseDateText(date)?.toLocaleDateString('id-ID') ?? ''
    } · Total: ${formatNumber(portions)} porsi</p>
<table><thead><tr><th>No</th><th>Titik / Sekolah</th><th>Penanggung Jawab</th><th class="portions">Porsi</th>
<th class="sign">Tanda Tangan</th></tr></thead>
<tbody>${rows.join('')}</tbody></table>
<p class="head">Mengetahui,<br><br><br>Kepala SPPG</p></div>`,
  };
}

export function BastSheet({ production, onClose }: { production: SppgProduction; onClose: () => void }) {
  const t = useT(TEXTS);
  return <PrintSheet title={t('cetakBast')} paper={bastPaper(production)} onClose={onClose} />;
}
