/** A code from the name's first letters: "Kopi Susu Gula Aren" gives "KSG-472". */
export function generateSku(name: string, random = Math.random): string {
  const letters = name
    .trim()
    .split(' ')
    .flatMap((word) => [...word].slice(0, 1))
    .slice(0, 3)
    .join('')
    .toUpperCase();
  return `${letters || 'PRD'}-${100 + Math.floor(random() * 900)}`;
}

function checkDigit(digits: string): number {
  const sum = [...digits].reduce((total, digit, at) => total + Number(digit) * (at % 2 === 0 ? 1 : 3), 0);
  return (10 - (sum % 10)) % 10;
}

/** An EAN-13 number from the range that each shop may use for itself. */
export function generateEan13(random = Math.random): string {
  const digits = `20${Array.from({ length: 10 }, () => Math.floor(random() * 10)).join('')}`;
  return digits + checkDigit(digits);
}

export function isEan13(code: string): boolean {
  return /^\d{13}$/.test(code) && checkDigit(code.slice(0, 12)) === Number(code[12]);
}
