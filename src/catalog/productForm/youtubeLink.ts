/** The video that a YouTube link, or its bare id, stands for. */
export function youtubeIdOf(link: string): string | undefined {
  const text = link.trim();
  const [, id] = /(?:youtu\.be\/|watch\?v=|\/(?:shorts|embed|v)\/)([\w-]{11})/.exec(text) ?? [];
  return id ?? (/^[\w-]{11}$/.test(text) ? text : undefined);
}
