import type { Api } from '../api.ts';
import { type Call, Refusal } from '../call.ts';
import type { Row } from '../database.ts';

const settings = (call: Call) => call.table('settings').get('store')!;

/** The cash account that the shop chose for what comes in this way; none where that is gone. */
export function chosenAccount(call: Call, payment: string): string | undefined {
  const { ipaymuKasAccountId, qrisKasAccountId } = settings(call);
  const own = call.table('paymentMethods').find(({ code }) => code === payment)?.kasAccountId;
  const chosen = payment.startsWith('ipaymu_')
    ? ipaymuKasAccountId
    : payment === 'qris_static'
      ? qrisKasAccountId
      : own;
  // Buyers transfer to the account that they were shown, also once the shop has taken it away.
  const wasOffered = ({ id }: Row) => payment === `mt_${id.slice(-8)}`;
  return (call.table('kas').get(chosen) ?? call.table('kas').find(wasOffered))?.id;
}

/** How the online shop is paid. */
export function payments(api: Api): void {
  api.records('/store/payment-methods', {
    kind: 'paymentMethods',
    label: 'Metode pembayaran',
    plain: true,
    sort: 'oldest',
    unique: ['code'],
    prepare: (fields, call) => {
      if (fields.kasAccountId) call.need('kas', fields.kasAccountId, 'Akun kas');
      return fields;
    },
    // Buyers transfer to the number as it was last corrected.
    view(method, call) {
      const account = method.type === 'manual_transfer' && call.table('kas').get(method.kasAccountId);
      if (!account) return method;
      const { name, bankName, accountNo, accountHolder } = account;
      return { ...method, bankName: bankName || name, accountNo, accountHolder };
    },
  });
  api.on('GET /store/payment-methods/meta', (call) => {
    const { qrisImageUrl, ipaymuKasAccountId = null } = settings(call);
    return { qrisImageUrl, ipaymuKasAccountId };
  });
  api.on('GET /store/payment-methods/ipaymu', (call) => {
    const { va, mode } = settings(call).ipaymu ?? {};
    if (!va) return { connected: false, vaMasked: '', mode: 'production', balance: null };
    return { connected: true, vaMasked: `${'*'.repeat(va.length - 4)}${va.slice(-4)}`, mode, balance: 0 };
  });
  const gateway = [
    ['ipaymu_qris', 'QRIS', 'qris'],
    ['ipaymu_va_bca', 'Virtual Account BCA', 'virtual_account'],
  ];
  api.on('POST /store/payment-methods/ipaymu/connect', (call) => {
    const { va, apiKey, mode } = call.body;
    if (!/^\d{10,16}$/.test(va ?? '') || !apiKey)
      throw new Refusal(400, 'Nomor VA atau API key tidak dikenali.');
    // The key would only be needed to talk to the gateway, which this server never does.
    const { ipaymuKasAccountId } = call.table('settings').update('store', { ipaymu: { va, mode } });
    for (const [code, label, type] of gateway) {
      const known = call.table('paymentMethods').find((method) => method.code === code);
      const method = {
        code,
        label,
        type,
        provider: 'ipaymu',
        channel: 'online',
        kasAccountId: null,
        // Its money must have somewhere to go.
        isActive: Boolean(ipaymuKasAccountId),
      };
      if (!known) call.table('paymentMethods').insert(method);
    }
    return null;
  });
  api.on('DELETE /store/payment-methods/ipaymu', (call) => {
    call.table('settings').update('store', { ipaymu: null });
    for (const method of call.table('paymentMethods').all()) {
      if (method.provider === 'ipaymu') call.table('paymentMethods').remove(method.id);
    }
    return null;
  });
  api.on('PUT /store/payment-methods/ipaymu-kas', (call) => {
    call.table('settings').update('store', { ipaymuKasAccountId: call.body.kasAccountId });
    return null;
  });
}
