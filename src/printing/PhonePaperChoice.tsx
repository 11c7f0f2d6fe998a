import { useState } from 'react';
import { getPhonePaperWidth, setPhonePaperWidth } from '#printing/nativePrint.ts';
import { PaperWidthChoice } from '#printing/PaperWidthChoice.tsx';

/** The paper in this phone's printer. It is kept at once. */
export function PhonePaperChoice() {
  const [paper, setPaper] = useState(getPhonePaperWidth);
  return (
    <PaperWidthChoice
      value={paper}
      onChange={(width) => {
        setPaper(width);
        setPhonePaperWidth(width);
      }}
    />
  );
}
