import { buildSettings } from '#core/buildSettings.ts';

interface PageMeta {
  title: string;
  /** One sentence, for search engines and for the preview of a shared link. */
  description: string;
  /** With its slash in front. */
  path: string;
}

/** The head of a page that people find or share; its `meta` gives this. */
export function pageMeta({ title, description, path }: PageMeta) {
  const site = buildSettings.siteUrl;
  return [
    { title },
    { name: 'description', content: description },
    { property: 'og:type', content: 'website' },
    { property: 'og:site_name', content: 'Kalvoro' },
    { property: 'og:locale', content: 'id_ID' },
    { property: 'og:title', content: title },
    { property: 'og:description', content: description },
    // Other apps take whole addresses only.
    ...(site
      ? [
          { property: 'og:url', content: site + path },
          { property: 'og:image', content: `${site}/brand/kalvoro-share.jpg` },
          { property: 'og:image:width', content: '1200' },
          { property: 'og:image:height', content: '630' },
          { name: 'twitter:card', content: 'summary_large_image' },
          { tagName: 'link', rel: 'canonical', href: site + path },
        ]
      : []),
  ];
}
