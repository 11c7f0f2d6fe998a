/** Elements that run, load something by themselves, or change where links lead. */
const UNSAFE_PARTS = 'script, link, meta, base, iframe, frame, object, embed, form, audio, video, svg image';

const POLICY = "default-src 'none'; img-src data:; style-src 'unsafe-inline'";

const STYLE =
  'body{margin:0;font:15px/1.6 system-ui,sans-serif;color:#171a2b;overflow-wrap:anywhere}body>:first-child{margin-top:0}img{max-width:100%;height:auto}';

/**
 * A received mail as a document that can only be looked at. Pictures from elsewhere would tell their
 * sender who reads it, when and where: their description stands in their place.
 */
export function safeMail(html: string): string {
  const mail = new DOMParser().parseFromString(html, 'text/html');
  for (const part of mail.querySelectorAll(UNSAFE_PARTS)) part.remove();
  for (const picture of mail.querySelectorAll('img')) {
    if (!picture.src.startsWith('data:')) picture.replaceWith(picture.alt);
    else picture.removeAttribute('srcset');
  }
  // Links open beside the app, see `MailBodyFrame`.
  return (
    '<!doctype html><html lang="id"><head><meta charset="utf-8">' +
    `<meta http-equiv="Content-Security-Policy" content="${POLICY}">` +
    '<meta http-equiv="x-dns-prefetch-control" content="off"><base target="_blank">' +
    `<style>${STYLE}</style>${mail.head.innerHTML}</head>${mail.body.outerHTML}</html>`
  );
}
