import { useState } from 'react';

import {
  normalizePhoneNumber,
  validatePhoneNumberLength,
} from '~/checkIn/inputs/KitInputPhoneNumber';
import { isValidEmail } from '~/kit/forms/isValidEmail';

const checks = {
  firstName: (text: string) => Boolean(text.trim()),
  lastName: (text: string) => Boolean(text),
  phone: validatePhoneNumberLength,
  email: isValidEmail,
};

export type AdultField = keyof typeof checks;

const names = Object.keys(checks) as AdultField[];

/** What people type about an adult. A field is checked when it is left, and all of them before saving. */
export function useAdultForm(start: Partial<Record<AdultField, string>> = {}) {
  const [texts, setTexts] = useState({
    firstName: '',
    lastName: '',
    phone: '',
    email: '',
    ...start,
  });
  const [invalid, setInvalid] = useState<AdultField[]>([]);

  const isWrong = (name: AdultField) => !checks[name](texts[name]);
  const mark = (name: AdultField, isInvalid: boolean) =>
    setInvalid(current => [
      ...current.filter(other => other !== name),
      ...(isInvalid ? [name] : []),
    ]);

  return {
    texts,
    invalid,
    /** Whether the button is active. */
    isReady: names.every(name => texts[name]) && !invalid.length,
    change(name: AdultField, text: string) {
      setTexts(current => ({ ...current, [name]: text }));
      mark(name, false);
    },
    leave: (name: AdultField) => mark(name, isWrong(name)),
    /** Marks all fields that are wrong. Returns whether there are none. */
    check() {
      const wrong = names.filter(isWrong);
      setInvalid(wrong);
      return !wrong.length;
    },
    /** The fields of a new profile. */
    profile: {
      first_name: texts.firstName,
      last_name: texts.lastName,
      email: texts.email,
      phone: normalizePhoneNumber(texts.phone),
      created_source: 'check_in',
    },
    account: { first_name: texts.firstName, last_name: texts.lastName, email: texts.email },
  };
}

export type AdultForm = ReturnType<typeof useAdultForm>;
