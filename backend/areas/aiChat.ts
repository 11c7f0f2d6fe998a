import type { Api } from '../api.ts';
import { type Call, Refusal } from '../call.ts';

/** Plays the outside service Replyza; browsers lead this name to their own machine. */
export const AI_CHAT_HOST = 'replyza.localhost';

const PLAN = { popular: false, maxChannels: 1, maxAgents: 1 };
const PLANS = [
  { ...PLAN, key: 'FREE', name: 'Gratis', priceMonthly: 0, blurb: 'Untuk mencoba', includedReplies: 50 },
  {
    ...PLAN,
    key: 'PRO',
    name: 'Pro',
    popular: true,
    priceMonthly: 149_000,
    blurb: 'Untuk toko yang ramai',
    includedReplies: 2000,
  },
];

/** The link with the service that answers customers' chats. */
export function aiChat(api: Api): void {
  const account = (call: Call) => call.table('settings').get('aichat');

  api.on('GET /aichat/status', (call) => {
    const org = account(call);
    return org ? { connected: true, org } : { connected: false };
  });
  api.on('GET /aichat/plans', () => ({ plans: PLANS }));
  api.on('GET /aichat/handoff', (call) => {
    const { plan: key = 'FREE', redirect = '/inbox', embed } = call.query;
    const plan = PLANS.find((one) => one.key === key);
    if (!plan) throw new Refusal(400, 'Paket tidak dikenal.');
    if (!account(call)) {
      const { name } = call.db.table('stores').need(call.storeId, 'Toko');
      const { includedReplies } = plan;
      const used = { repliesUsed: 0, creditBalance: 0, channels: 0, agents: 1 };
      call.table('settings').insert({ id: 'aichat', name, planKey: key, includedReplies, ...used });
    }
    const url = new URL(redirect, call.origin);
    url.hostname = AI_CHAT_HOST;
    if (embed) url.searchParams.set('embed', '1');
    return { url: url.href };
  });
}

/** A page of the service, as far as it is played here. */
export function aiChatPage(url: URL): string {
  const back = new URL('/integrasi/ai-chat', url);
  back.hostname = 'localhost';
  const name = url.pathname.replace(/[^a-z-]/g, '');
  const link = url.searchParams.has('embed') ? '' : `<p><a href="${back.href}">Kembali ke toko</a></p>`;
  return `<!doctype html><html lang="id"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>Replyza</title><body style="font:16px system-ui;margin:2rem"><h1>Replyza: ${name}</h1>
<p>Server lokal hanya memperagakan layanan ini.</p>${link}`;
}
