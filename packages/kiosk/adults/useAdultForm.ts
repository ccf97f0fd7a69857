/*
 * Keeps the texts of an adult's four fields in one form and derives from them, on each call, the
 * two objects that a service needs. `profile` carries a normalized phone number and its source,
 * while `account` has only the names and the address.
 */
import { useFields } from '~/kit/fields/useFields';
import { isValidEmail } from '~/kit/forms/isValidEmail';

import { normalizePhoneNumber, validatePhoneNumberLength } from '../inputs/KitInputPhoneNumber';

const empty = { firstName: '', lastName: '', phone: '', email: '' };

const checks = {
  firstName: (text: string) => Boolean(text.trim()),
  lastName: (text: string) => Boolean(text),
  phone: validatePhoneNumberLength,
  email: isValidEmail,
};

/** What people type about an adult. */
export function useAdultForm(start: Partial<typeof empty> = {}) {
  // A field that is left out of `start` begins as ''.
  const form = useFields({ ...empty, ...start }, checks);
  const { firstName, lastName, phone, email } = form.texts;
  const account = { first_name: firstName, last_name: lastName, email };
  return {
    ...form,
    /** The fields of a new profile. */
    profile: { ...account, phone: normalizePhoneNumber(phone), created_source: 'check_in' },
    account,
  };
}

export type AdultForm = ReturnType<typeof useAdultForm>;
