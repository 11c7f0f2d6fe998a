import { cn } from '#core/cn.ts';
import { type ApiDocEnv, ENVIRONMENTS, type Environment } from '#site/apiDocs/environment.ts';
import { inputClass } from '#ui/fields/inputClass.ts';

interface EnvironmentFieldsProps {
  value: Environment;
  onChange: (environment: Environment) => void;
}

/** Which backend the requests go to. */
export function EnvironmentFields({ value: { env, port }, onChange }: EnvironmentFieldsProps) {
  return (
    <div className="flex flex-wrap items-center gap-2">
      <label className="flex items-center gap-2 text-small font-medium text-ink-soft">
        Env
        <select
          value={env}
          onChange={(event) => onChange({ env: event.target.value as ApiDocEnv, port })}
          className={cn(inputClass, 'w-32')}
        >
          {ENVIRONMENTS.map((one) => (
            <option key={one.env} value={one.env} disabled={!one.isKnown}>
              {one.label}
            </option>
          ))}
        </select>
      </label>
      {env === 'local' && (
        <label className="flex items-center gap-2 text-small font-medium text-ink-soft">
          Port
          <input
            value={port}
            inputMode="numeric"
            onChange={(event) => onChange({ env, port: event.target.value })}
            className={cn(inputClass, 'w-20')}
          />
        </label>
      )}
    </div>
  );
}
