import { Icon } from '#ui/Icon.tsx';

/** Says inside a form what went wrong; nothing without a message. */
export function ErrorBox({ message }: { message: string }) {
  if (!message) return null;
  return (
    <p role="alert" className="flex gap-2 rounded-control bg-danger-soft px-3 py-2.5 text-small text-danger">
      <Icon name="solar:danger-circle-linear" className="mt-px size-4" />
      <span>{message}</span>
    </p>
  );
}
