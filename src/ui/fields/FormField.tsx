import { type ReactNode, useId, useLayoutEffect, useRef } from 'react';
import { useFieldProblem } from '#ui/forms/useFormSubmit.tsx';

interface FormFieldProps {
  label: ReactNode;
  /** Only marks the label; the form decides what `error` says and when. */
  required?: boolean;
  /** What the form's `problem` calls it. */
  name?: string;
  /** What is wrong with it while the user types. */
  error?: string;
  /** The control: an input, text area, select or any composite one. */
  children: ReactNode;
}

const CONTROLS = ':is(input:not([type=hidden]), select, textarea, button[aria-expanded]):not([aria-label])';

/**
 * A label above a control, and an error below it. Screen readers tie the three together, but a tap on
 * the label must not open the phone's keyboard, so it is no `<label>`.
 */
export function FormField({ label, required, name, error: typed, children }: FormFieldProps) {
  const problem = useFieldProblem(name);
  const error = problem ?? typed;
  const box = useRef<HTMLDivElement>(null);
  const labelId = useId();
  const errorId = useId();

  // Without dependencies, since the control can change with any render.
  useLayoutEffect(() => {
    const control = controlIn(box.current!);
    return describe(control, {
      role: control === box.current && 'group',
      // A button says its value too.
      'aria-labelledby': control.matches('button') ? `${labelId} ${control.id}` : labelId,
      'aria-describedby': error && errorId,
      'aria-invalid': error && 'true',
      'aria-required': required && control.matches('input, select, textarea') && 'true',
    });
  });

  return (
    <div data-problem={problem && ''} className="flex min-w-0 flex-col gap-1.5">
      <div className="text-small font-medium text-ink-soft">
        <span id={labelId}>{label}</span>
        {required && (
          <span aria-hidden className="ml-0.5 text-danger">
            *
          </span>
        )}
      </div>
      <div ref={box}>{children}</div>
      {error && (
        <p id={errorId} className="text-caption text-danger">
          {error}
        </p>
      )}
    </div>
  );
}

/** The field's one control; a field of several is a group, where each says its own name. */
function controlIn(box: HTMLElement): HTMLElement {
  const controls = [...box.querySelectorAll<HTMLInputElement>(CONTROLS)].filter((one) => !one.labels?.length);
  return controls.length === 1 ? controls[0]! : box;
}

/** Sets the attributes that have a value, and gives the way to take them off again. */
function describe(control: HTMLElement, attributes: Record<string, string | false | undefined>): () => void {
  const set = Object.entries(attributes).filter(([name, value]) => value && !control.hasAttribute(name));
  for (const [name, value] of set) control.setAttribute(name, value as string);
  return () => {
    for (const [name] of set) control.removeAttribute(name);
  };
}
