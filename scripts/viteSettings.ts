import type { Plugin } from 'vite';

/** A wrong address would build without complaint, and read in the shop as a missing network. */
export function checkedSettings(): Plugin {
  return {
    name: 'checked-settings',
    configResolved({ env }) {
      const address: string = env.VITE_API_BASE_URL ?? '';
      if (address && !/^https?:\/\/[^/?#]+(\/[^?#]+)*\/api\/v1\/?$/.test(address))
        throw new Error(
          `VITE_API_BASE_URL is "${address}". It must be a whole address that ends in /api/v1, such as https://api.example.com/api/v1.`,
        );
    },
  };
}
