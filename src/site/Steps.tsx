/** What to do first, second and third. */
export function Steps({ steps }: { steps: readonly (readonly [name: string, text: string])[] }) {
  return (
    <ol className="mt-6 space-y-4">
      {steps.map(([name, text], i) => (
        <li key={name} className="flex gap-4">
          <span className="numeric flex size-9 shrink-0 items-center justify-center rounded-full bg-accent-soft font-bold text-accent">
            {i + 1}
          </span>
          <div>
            <h3 className="text-section">{name}</h3>
            <p className="text-ink-soft">{text}</p>
          </div>
        </li>
      ))}
    </ol>
  );
}
