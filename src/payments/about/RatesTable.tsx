const RATES = [
  { channel: 'Virtual Account BCA', fee: 'Rp6.000', per: 'per pembayaran', rest: 'Rp144.000' },
  { channel: 'Virtual Account BNI', fee: 'Rp4.500', per: 'per pembayaran', rest: 'Rp145.500' },
  { channel: 'Virtual Account BRI', fee: 'Rp4.500', per: 'per pembayaran', rest: 'Rp145.500' },
  { channel: 'Virtual Account Mandiri', fee: 'Rp4.500', per: 'per pembayaran', rest: 'Rp145.500' },
  { channel: 'QRIS', fee: '1%', per: 'dari pembayaran', rest: 'Rp148.500' },
];

/** A table where there is room, and a card for each channel on phones. */
export function RatesTable() {
  return (
    <>
      <table className="numeric w-full overflow-hidden rounded-card text-left text-section font-normal shadow-card max-md:hidden">
        <thead className="bg-surface-muted text-body text-ink-soft">
          <tr>
            <th className="px-5 py-3 font-semibold">Kanal</th>
            <th className="px-5 py-3 font-semibold">Biaya</th>
            <th className="px-5 py-3 text-right font-semibold">Toko menerima dari Rp150.000</th>
          </tr>
        </thead>
        <tbody>
          {RATES.map(({ channel, fee, per, rest }) => (
            <tr key={channel} className="border-t border-line">
              <th scope="row" className="px-5 py-3 font-semibold">
                {channel}
              </th>
              <td className="px-5 py-3">
                {fee} <span className="text-ink-soft">{per}</span>
              </td>
              <td className="px-5 py-3 text-right font-semibold">{rest}</td>
            </tr>
          ))}
        </tbody>
      </table>
      <ul className="numeric flex flex-col gap-3 md:hidden">
        {RATES.map(({ channel, fee, per, rest }) => (
          <li key={channel} className="rounded-card border border-line p-4">
            <p className="text-section">{channel}</p>
            <p className="mt-1">
              {fee} <span className="text-ink-soft">{per}</span>
            </p>
            <p className="text-ink-soft">
              Dari Rp150.000 toko menerima <b className="text-ink">{rest}</b>
            </p>
          </li>
        ))}
      </ul>
    </>
  );
}
