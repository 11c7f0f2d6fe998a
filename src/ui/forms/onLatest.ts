const isSame = (a: unknown, b: unknown) =>
  JSON.stringify(a || a === 0 ? a : null) === JSON.stringify(b || b === 0 ? b : null);

/**
 * A form's fields, for an update that takes the place of the whole record. It may have stood open for hours:
 * what it left as it was `opened` goes along as the `latest` record has it, and no colleague's change is undone.
 * Fields of one group in `together` say something only with each other.
 */
export function onLatest<Body extends object>(
  body: Body,
  opened: object,
  latest: object,
  together: readonly (readonly (keyof Body)[])[] = [],
): Body {
  const before = opened as Partial<Body>;
  const now = latest as Partial<Body>;
  const isLeft = (field: keyof Body) => isSame(body[field], before[field]);
  const kept = (Object.keys(body) as (keyof Body)[]).filter((field) => {
    const group = together.find((fields) => fields.includes(field)) ?? [field];
    return field in now && group.every(isLeft) && !isSame(body[field], now[field]);
  });
  return { ...body, ...Object.fromEntries(kept.map((field) => [field, now[field]])) };
}
