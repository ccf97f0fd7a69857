import type { EnteredPhone } from '~/kit/forms/PhoneForm';

/** The data that the steps of a sign-in by one-time code pass on. */

export type PhoneRecipient = EnteredPhone;

export interface EmailRecipient {
  email: string;
  firstName: string;
  lastName: string;
  /** The phone to connect to the new account. */
  phone: PhoneIdentity;
}

/** A code is sent to a phone. If the phone has no account, another one is sent by e-mail. */
export type Recipient = PhoneRecipient | EmailRecipient;

export const isEmail = (recipient: Recipient): recipient is EmailRecipient => 'email' in recipient;

/** Proves that the user owns a phone which has no account yet. */
export interface PhoneIdentity {
  connectUrl: string;
  accessToken: string;
  refreshToken: string;
  authenticatorId: string;
}

/** The data for confirming a code that was sent. */
export interface SentCode {
  confirmUrl: string;
  state: string;
}

export interface SignInTokens {
  accessToken: string;
  refreshToken: string;
}

/** The result of checking a code. */
export type Verdict =
  | { is: 'right'; tokens: SignInTokens }
  | { is: 'wrong'; attemptsLeft?: number }
  /** The code is right, but the phone has no account yet. */
  | { is: 'withoutAccount'; phone: PhoneIdentity }
  /** The phone number or e-mail address is blocked for `retryAfter` seconds. */
  | { is: 'blocked'; retryAfter: string | null }
  /** The account no longer accepts codes by phone. */
  | { is: 'phoneDisabled' }
  /** There was no response, or an unexpected one. */
  | { is: 'unknown' };
