import { useState } from 'react';

/** State that survives a reload of the page, as after a change of its code. */
export function useSessionState<Value extends string>(name: string, first: Value) {
  const [value, setValue] = useState(() => (sessionStorage.getItem(name) as Value) ?? first);
  const change = (next: Value) => {
    sessionStorage.setItem(name, next);
    setValue(next);
  };
  return [value, change] as const;
}
