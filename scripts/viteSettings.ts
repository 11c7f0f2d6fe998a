import type { Plugin } from 'vite';

/** A wrong address would build without complaint, and read in the shop as a missing network or a dead link. */
export function checkedSettings(): Plugin {
  return {
    name: 'checked-settings',
    configResolved({ env }) {
      for (const [name, value] of Object.entries(env)) {
        if (!/^VITE_\w+_(URL|API_HOST)$/.test(name) || !value) continue;
        const [form, example] =
          name === 'VITE_API_BASE_URL'
            ? [/^https?:\/\/[^/?#]+(\/[^?#]+)*\/api\/v1\/?$/, 'https://api.example.com/api/v1']
            : [/^https?:\/\/[^/?#]/, 'https://example.com'];
        if (!form.test(value))
          throw new Error(`${name} is "${value}". It must be a whole address, such as ${example}.`);
      }
    },
  };
}
