import { cn } from '#core/cn.ts';
import { formatNumber } from '#core/format.ts';
import { type TextDictionary, useT } from '#core/lang.tsx';
import { type AskedGroup, MASTER_LEVELS, type MasterGroup } from '#ppob/catalog/masterLevels.ts';
import { Icon } from '#ui/Icon.tsx';
import { IconButton } from '#ui/IconButton.tsx';
import type { RowAction } from '#ui/lists/listTypes.ts';

const TEXTS = {
  id: {
    n_0: '{n} sub-group',
    n_1: '{n} sub-subgroup',
    lihat_0: 'Lihat sub-group',
    lihat_1: 'Lihat sub-subgroup',
    tutup_0: 'Tutup sub-group',
    tutup_1: 'Tutup sub-subgroup',
    tambah: 'Tambah {noun}',
    sub: 'Sub',
    ubah: 'Ubah',
    hapus: 'Hapus',
    aksi: 'Aksi {noun}',
  },
  en: {},
} satisfies TextDictionary;

interface MasterGroupRowProps {
  group: MasterGroup;
  parent?: MasterGroup;
  unfolded: ReadonlySet<string>;
  onUnfold: (id: string) => void;
  onAsk: (asked: AskedGroup) => void;
  onRemove: (group: MasterGroup) => void;
  /** Shows what can be done with a group, where there is no room for buttons. */
  onMenu: (name: string, actions: RowAction[]) => void;
}

const INDENTS = ['pl-2', 'pl-8 md:pl-12', 'pl-14 md:pl-22'];

/** A group with those below it. */
export function MasterGroupRow({ group, parent, ...shared }: MasterGroupRowProps) {
  const t = useT(TEXTS);
  const { unfolded, onUnfold, onAsk, onRemove, onMenu } = shared;
  const { id, name, level, count, children } = group;
  const { noun } = MASTER_LEVELS[level]!;
  const below = MASTER_LEVELS[level + 1];
  const isOpen = count > 0 && unfolded.has(id);
  const toggle = t(`${isOpen ? 'tutup' : 'lihat'}_${level}`);

  const edit: RowAction = {
    label: t('ubah'),
    icon: 'solar:pen-2-linear',
    onClick: () => onAsk({ level, group, parent }),
  };
  const remove: RowAction = {
    label: t('hapus'),
    icon: 'solar:trash-bin-trash-linear',
    danger: true,
    onClick: () => onRemove(group),
  };
  const add: RowAction[] = below
    ? [
        {
          label: t('tambah', { noun: below.noun }),
          word: t('sub'),
          icon: 'solar:add-circle-linear',
          onClick: () => onAsk({ level: level + 1, parent: group }),
        },
      ]
    : [];

  return (
    <li className="border-t border-line first:border-t-0">
      <div
        className={cn(
          'relative flex min-h-13 items-center gap-1 pr-2',
          INDENTS[level],
          level > 0 && 'bg-surface-muted',
        )}
      >
        {count > 0 ? (
          <IconButton
            icon="solar:alt-arrow-right-linear"
            label={`${toggle}: ${name}`}
            title={toggle}
            aria-expanded={isOpen}
            // A press anywhere on the row is one on it.
            className="static after:absolute after:inset-0"
            iconClassName={cn('transition-transform', isOpen && 'rotate-90')}
            onClick={() => onUnfold(id)}
          />
        ) : (
          <span className="w-11 shrink-0" />
        )}
        <Icon
          name={level === 0 ? 'solar:tag-linear' : 'solar:arrow-right-down-linear'}
          className="mr-1 size-4 text-ink-faint"
        />
        <span className="min-w-0 flex-1 truncate font-medium">{name}</span>
        {(level === 0 || count > 0) && (
          <span className="numeric shrink-0 px-2 text-small text-ink-soft">
            {t(`n_${level}`, { n: formatNumber(count) })}
          </span>
        )}
        <span className="hidden md:flex">
          {[...add, edit, remove].map(({ label, word, icon, onClick }) => (
            <IconButton
              key={label}
              icon={icon}
              label={`${label}: ${name}`}
              title={label}
              onClick={onClick}
              className={word ? 'w-auto gap-1.5 px-2 text-small font-semibold' : undefined}
            >
              {word}
            </IconButton>
          ))}
        </span>
        <IconButton
          icon="solar:menu-dots-bold"
          label={`${t('aksi', { noun })}: ${name}`}
          onClick={() => onMenu(name, [{ ...edit, label: `${t('ubah')} ${noun}` }, ...add, remove])}
          className="md:hidden"
        />
      </div>
      {isOpen && (
        <ul className="border-t border-line">
          {children.map((child) => (
            <MasterGroupRow key={child.id} {...shared} group={child} parent={group} />
          ))}
        </ul>
      )}
    </li>
  );
}
