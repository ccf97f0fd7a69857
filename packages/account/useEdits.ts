import { useState } from 'react';
import isEqual from 'react-fast-compare';

/**
 * Holds what people change in a form whose stored values can load again at any time. A field that they
 * have not touched shows the stored value, and one that they have changed keeps theirs.
 */
export function useEdits<Fields extends object>(stored: Fields) {
  const [edits, setEdits] = useState<Partial<Fields>>({});
  const [saved, setSaved] = useState({ over: stored, fields: {} as Partial<Fields> });

  // after a save the old values stay in `stored` until the page has loaded again
  const last = isEqual(saved.over, stored) ? { ...stored, ...saved.fields } : stored;
  const fields: Fields = { ...last, ...edits };

  return {
    fields,
    /** The values that the service has, as far as is known. */
    last,

    change(changes: Partial<Fields>) {
      setEdits(current => without({ ...current, ...changes }, last));
    },

    /** Call this with the fields that the service has taken. What was typed since then stays. */
    setSaved(sent: Fields) {
      setSaved({ over: stored, fields: sent });
      setEdits(current => without(current, sent));
    },
  };
}

/** Leaves out the fields that have the same value in `others`. */
const without = <Fields extends object>(fields: Partial<Fields>, others: Fields) =>
  Object.fromEntries(
    Object.entries(fields).filter(([name, value]) => value !== others[name as keyof Fields]),
  ) as Partial<Fields>;
