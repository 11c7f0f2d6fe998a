/** The drawings of the icons that the loaded screens name; the build adds each module's own. */
const bodies = new Map<string, string>();

export function registerIcons(icons: Record<string, string>): void {
  for (const [name, body] of Object.entries(icons)) bodies.set(name, body);
}

export function iconBody(name: string): string {
  return bodies.get(name) ?? '';
}
