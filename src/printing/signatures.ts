/** For the styles of a paper that people sign. */
export const SIGNATURES_CSS = `
.signatures { display: flex; justify-content: space-around; gap: 24px; margin-top: 20px; text-align: center;
  break-inside: avoid; }
.signatures > div { width: 40%; }
.signatures .room { height: 64px; border-bottom: 1px solid #1f2937; }
`;

/** Room to sign, side by side. The texts are HTML. */
export const signatures = (signers: { caption: string; below: string }[]) =>
  `<div class="signatures">${signers
    .map(({ caption, below }) => `<div>${caption}<div class="room"></div>${below}</div>`)
    .join('')}</div>`;
