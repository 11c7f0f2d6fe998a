import type { ReactNode } from 'react';
import { cn } from '#core/cn.ts';
import { Modal } from '#ui/overlays/Modal.tsx';

export interface SheetAction {
  label: string;
  icon?: ReactNode;
  onClick: () => void;
  /** For a step that destroys or refuses something. */
  danger?: boolean;
  disabled?: boolean;
}

interface ActionSheetProps {
  isOpen: boolean;
  onClose: () => void;
  /** Mostly the chosen record's name. */
  title: string;
  actions: SheetAction[];
}

/** What can be done with one chosen record. */
export function ActionSheet({ isOpen, onClose, title, actions }: ActionSheetProps) {
  return (
    <Modal isOpen={isOpen} onClose={onClose} title={title} size="sm">
      <div className="-mx-2 -my-2 flex flex-col">
        {actions.map(({ label, icon, onClick, danger, disabled }) => (
          <button
            key={label}
            type="button"
            disabled={disabled}
            // In one update, so that an overlay opened by the action takes over the sheet's history entry.
            onClick={() => {
              onClick();
              onClose();
            }}
            className={cn(
              'flex min-h-13 w-full items-center gap-3 rounded-control px-2 py-2 text-left text-body font-semibold transition-colors disabled:opacity-40',
              danger
                ? 'text-danger hover:bg-danger-soft active:bg-danger-soft'
                : 'text-ink hover:bg-surface-muted active:bg-surface-sunken',
            )}
          >
            {icon && <span className="flex size-5 shrink-0 items-center justify-center">{icon}</span>}
            {label}
          </button>
        ))}
      </div>
    </Modal>
  );
}
