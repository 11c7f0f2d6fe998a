/** Whether the server has another build by now than the one that this page came with. */
export async function isAppRenewed(): Promise<boolean> {
  try {
    const answer = await fetch('/build-files.json', { cache: 'no-store' });
    const files: string[] = await answer.json();
    const { __reactRouterManifest: own } = window as unknown as { __reactRouterManifest: { url: string } };
    return !files.includes(own.url);
  } catch {
    return false;
  }
}
