/** A set with the value when it had none, and without it when it had: what a press does to a choice. */
export function toggled<Value>(chosen: ReadonlySet<Value>, value: Value): ReadonlySet<Value> {
  return new Set(chosen.has(value) ? [...chosen].filter((one) => one !== value) : [...chosen, value]);
}
