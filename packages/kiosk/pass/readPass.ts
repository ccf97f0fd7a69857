import { decode } from 'js-base64';

import type { PreCheckPass } from '~/checkIn/preCheckPass';

const isText = (value: unknown): value is string => typeof value === 'string' && value !== '';
const isMissingOrText = (value: unknown) => value == null || isText(value);

const isSelection = (value: unknown) => {
  const { 'end-user.id': person, 'session.id': session } = Object(value);
  return isText(person) && isText(session);
};

/** Reads the pass in a QR code, which may be encoded as Base64. Other codes are no pass. */
export function readPass(code: string): PreCheckPass | undefined {
  try {
    const pass = JSON.parse(code.startsWith('{') ? code : decode(code));
    const isPass =
      isText(pass['event.id']) &&
      isMissingOrText(pass['household.id']) &&
      isMissingOrText(pass['by-end-user.id']) &&
      Array.isArray(pass.selections) &&
      pass.selections.every(isSelection);
    return isPass ? pass : undefined;
  } catch {
    return undefined;
  }
}
