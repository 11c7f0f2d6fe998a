export function WhatsAppLogo({ className }: { className?: string }) {
  return (
    <svg viewBox="0 0 24 24" aria-hidden className={className}>
      <path className="fill-whatsapp" d="M12 2a9.9 9.9 0 0 0-8.5 15l-1.3 4.8 4.9-1.3A9.9 9.9 0 1 0 12 2Z" />
      <path
        className="fill-surface"
        d="M8.4 6.9c.3 0 .6 0 .8.5l.8 1.9c.1.3 0 .6-.2.8l-.7.9c.9 1.7 2.2 2.9 3.9 3.7l.8-1c.2-.3.5-.4.8-.2l1.9.9c.4.2.5.4.4.8-.2 1.3-1.3 2-2.5 2-3.7 0-8-4.3-8-7.8 0-1.2.8-2.5 2-2.5Z"
      />
    </svg>
  );
}
