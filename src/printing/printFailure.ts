/** A failure as a sentence for the user; what the printer's side said about it follows in brackets. */
export function printFailure(sentence: string, cause?: unknown): Error {
  const detail = cause instanceof Error ? cause.message : '';
  return new Error(detail ? `${sentence} (${detail})` : sentence, { cause });
}
