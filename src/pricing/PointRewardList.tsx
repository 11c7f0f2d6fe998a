import { type ReactNode, useState } from 'react';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import type { PointReward } from '#pricing/pointRewards.ts';
import type { usePointRewards } from '#pricing/usePointRewards.ts';
import { useActiveVouchers } from '#pricing/useVouchers.ts';
import { VoucherKindIcon } from '#pricing/VoucherKindIcon.tsx';
import { Badge } from '#ui/Badge.tsx';
import { ListScreen } from '#ui/ListScreen.tsx';
import { lazyPart } from '#ui/lazyPart.tsx';
import { RowSwitch } from '#ui/RowSwitch.tsx';

const PointRewardForm = lazyPart(async () => (await import('#pricing/PointRewardForm.tsx')).PointRewardForm);

const TEXTS = {
  id: {
    noun: 'reward',
    tambahReward: 'Tambah Reward',
    tambahShort: 'Tambah',
    cariReward: 'Cari judul reward…',
    status: 'Status',
    semuaStatus: 'Semua Status',
    aktif: 'Aktif',
    nonaktif: 'Nonaktif',
    poinTerendah: 'Poin Terendah',
    poinTertinggi: 'Poin Tertinggi',
    colReward: 'REWARD',
    colVoucher: 'VOUCHER',
    colPoin: 'BIAYA',
    colStatus: 'STATUS',
    poinSingkat: '{n} poin',
    aksiEdit: 'Edit',
    aksiAktifkan: 'Aktifkan',
    aksiNonaktifkan: 'Nonaktifkan',
    hapusJudul: 'Hapus Reward',
    hapusDesc: 'Yakin ingin menghapus reward "{title}"?',
    belumAdaReward: 'Belum ada reward',
    mulaiReward: 'Buat reward pertama supaya pelanggan bisa menukar poin.',
  },
  en: {
    noun: 'rewards',
    tambahReward: 'Add Reward',
    tambahShort: 'Add',
    cariReward: 'Search reward title…',
    semuaStatus: 'All Statuses',
    aktif: 'Active',
    nonaktif: 'Inactive',
    poinTerendah: 'Lowest Points',
    poinTertinggi: 'Highest Points',
    colPoin: 'COST',
    poinSingkat: '{n} pts',
    aksiAktifkan: 'Activate',
    aksiNonaktifkan: 'Deactivate',
    hapusJudul: 'Delete Reward',
    hapusDesc: 'Delete reward "{title}"?',
    belumAdaReward: 'No rewards yet',
    mulaiReward: 'Create the first reward so customers can redeem points.',
  },
} satisfies TextDictionary;

interface PointRewardListProps {
  list: ReturnType<typeof usePointRewards>;
  title: string;
  description: string;
  summary: ReactNode;
}

export function PointRewardList({ list, ...frame }: PointRewardListProps) {
  const t = useT(TEXTS);
  const vouchers = useActiveVouchers();
  const [form, setForm] = useState<{ reward?: PointReward }>();
  const codes = new Map(vouchers.map(({ id, code }) => [id, code]));
  const codeOf = ({ voucherId }: PointReward) => voucherId && codes.get(voucherId);
  const points = ({ cost }: PointReward) => t('poinSingkat', { n: formatNumber(cost) });
  const icon = ({ kind }: PointReward) => <VoucherKindIcon kind={kind} icon="solar:gift-linear" />;

  return (
    <>
      <ListScreen
        {...frame}
        list={list}
        noun={t('noun')}
        rowName={(reward) => reward.title}
        searchPlaceholder={t('cariReward')}
        sorts={[
          { value: 'cost-asc', label: t('poinTerendah') },
          { value: 'cost-desc', label: t('poinTertinggi') },
        ]}
        filters={[
          {
            key: 'status',
            label: t('status'),
            options: [
              { value: '', label: t('semuaStatus') },
              { value: 'active', label: t('aktif') },
              { value: 'inactive', label: t('nonaktif') },
            ],
          },
        ]}
        columns={[
          {
            head: t('colReward'),
            cell: (reward) => (
              <span className="flex items-center gap-3">
                {icon(reward)}
                <span className="min-w-0">
                  <span className="line-clamp-2 font-semibold break-words">{reward.title}</span>
                  <span className="line-clamp-1 text-small font-normal text-ink-soft">{reward.sub}</span>
                </span>
              </span>
            ),
          },
          {
            head: t('colVoucher'),
            className: 'tracking-wide',
            cell: (reward) => codeOf(reward) || <span className="text-ink-faint">–</span>,
          },
          { head: t('colPoin'), numeric: true, cell: points },
          {
            head: t('colStatus'),
            cell: ({ id, title, isActive }) => (
              <RowSwitch id={id} isOn={isActive} label={`${t('status')} ${title}`} write={list.toggle} />
            ),
          },
        ]}
        card={(reward) => ({
          lead: icon(reward),
          title: reward.title,
          badges: !reward.isActive && <Badge label={t('nonaktif')} />,
          details: [reward.sub || (codeOf(reward) ? `→ ${codeOf(reward)}` : '–')],
          value: points(reward),
        })}
        add={{ label: t('tambahReward'), shortLabel: t('tambahShort'), onClick: () => setForm({}) }}
        edit={{ label: t('aksiEdit'), run: (reward) => setForm({ reward }) }}
        // The table has a switch in each row.
        actions={({ id, isActive }) =>
          list.wide
            ? []
            : [
                {
                  label: t(isActive ? 'aksiNonaktifkan' : 'aksiAktifkan'),
                  icon: 'solar:power-linear',
                  onClick: () => list.toggle.mutate({ id, isOn: !isActive }),
                },
              ]
        }
        remove={{
          title: t('hapusJudul'),
          question: ({ title }) => t('hapusDesc', { title }),
          run: ({ id }) => list.remove.mutate(id),
        }}
        empty={{ title: t('belumAdaReward'), description: t('mulaiReward') }}
      />
      {form && (
        <PointRewardForm
          reward={form.reward}
          vouchers={vouchers}
          onSave={(body) => list.save(body, form.reward?.id)}
          onClose={() => setForm(undefined)}
        />
      )}
    </>
  );
}
