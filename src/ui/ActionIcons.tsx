import { Icon } from '#ui/Icon.tsx';

/** At the right end of a row or card that opens a detail. A class replaces the whole style. */
export function ChevronRightIcon({ className = 'size-5 shrink-0 text-ink-faint' }: { className?: string }) {
  return <Icon name="solar:alt-arrow-right-linear" className={className} />;
}

export function EditIcon() {
  return <Icon name="solar:pen-2-linear" />;
}

export function GlobeIcon() {
  return <Icon name="solar:global-linear" />;
}

export function LayersIcon() {
  return <Icon name="solar:layers-minimalistic-linear" />;
}

export function MinusIcon() {
  return <Icon name="solar:minus-circle-linear" />;
}

export function OpnameIcon() {
  return <Icon name="solar:clipboard-check-linear" />;
}

export function PlusIcon() {
  return <Icon name="solar:add-circle-linear" />;
}

export function PowerIcon() {
  return <Icon name="solar:power-linear" />;
}

export function TrashIcon() {
  return <Icon name="solar:trash-bin-trash-linear" />;
}
