/*
 * Supplies a fixed address book unless an answer overrides it.
 */
import { answers } from './bridge';

/** The address book of the phone. To refuse it: `window.shell.answers.contacts = []`. */
export const contacts = {
  // An empty list counts as an answer; only null or undefined falls back to the people below.
  read: () => answers.contacts ?? people,
};

/**
 * Names, phones and emails can each be missing.
 */
const people = [
  { givenName: 'Hannah', familyName: 'Osei', phones: [{ number: '(303) 555-0171' }] },
  { givenName: 'Caleb', familyName: 'Osei', emails: [{ address: 'caleb.osei@people.example' }] },
  { givenName: 'Grandma', phones: [{ number: '303-555-0188' }] },
  { givenName: 'Sofia', familyName: 'Reyes', phones: [{ number: '+1 303 555 0163' }] },
  { familyName: 'Dr. Lindqvist', phones: [{ number: '303.555.0120' }], emails: [] },
];
