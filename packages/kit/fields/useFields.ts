import { useState } from 'react';

type Checks<Name extends string> = Partial<Record<Name, (text: string) => boolean>>;

/**
 * The texts of a form. A field is checked when people leave it, and all of them before saving. Fields
 * without a check are optional.
 */
export function useFields<Name extends string>(start: Record<Name, string>, checks: Checks<Name>) {
  const [texts, setTexts] = useState(start);
  const [invalid, setInvalid] = useState<Name[]>([]);

  const required = Object.keys(checks) as Name[];
  const isWrong = (name: Name) => checks[name]?.(texts[name]) === false;
  const mark = (name: Name, isInvalid: boolean) =>
    setInvalid(current => [
      ...current.filter(other => other !== name),
      ...(isInvalid ? [name] : []),
    ]);

  return {
    texts,
    invalid,
    /** Whether the form can be saved, as far as people can see. */
    isReady: required.every(name => texts[name]) && !invalid.length,
    change(name: Name, text: string) {
      setTexts(current => ({ ...current, [name]: text }));
      mark(name, false);
    },
    leave: (name: Name) => mark(name, isWrong(name)),
    /** Marks all fields that are wrong. Returns whether there are none. */
    check() {
      const wrong = required.filter(isWrong);
      setInvalid(wrong);
      return !wrong.length;
    },
  };
}

/** A form with at least these fields. */
export interface Fields<Name extends string> {
  texts: Record<Name, string>;
  invalid: readonly string[];
  change(name: Name, text: string): void;
  leave(name: Name): void;
}
