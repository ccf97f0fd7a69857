import type { EnteredPhone } from '~/kit/forms/PhoneForm';

/** What a sign-in by one-time code passes from step to step. */

export type PhoneRecipient = EnteredPhone;

export interface EmailRecipient {
  email: string;
  firstName: string;
  lastName: string;
  /** The phone that becomes a part of the new account. */
  phone: PhoneIdentity;
}

/** Where a code goes: to a phone, or to the e-mail address of somebody whose phone has no account. */
export type Recipient = PhoneRecipient | EmailRecipient;

export const isEmail = (recipient: Recipient): recipient is EmailRecipient => 'email' in recipient;

/** Proves that somebody owns a phone that belongs to no account. */
export interface PhoneIdentity {
  connectUrl: string;
  accessToken: string;
  refreshToken: string;
  authenticatorId: string;
}

/** A code that is on its way, and how to confirm it. */
export interface SentCode {
  confirmUrl: string;
  state: string;
}

export interface SignInTokens {
  accessToken: string;
  refreshToken: string;
}

/** What the service says of a code. */
export type Verdict =
  | { is: 'right'; tokens: SignInTokens }
  | { is: 'wrong'; attemptsLeft?: number }
  /** The phone belongs to no account. */
  | { is: 'withoutAccount'; phone: PhoneIdentity }
  /** No more codes for a while, in seconds. */
  | { is: 'blocked'; retryAfter: string | null }
  /** The account takes no more codes by phone. */
  | { is: 'phoneDisabled' }
  /** There was no answer, or none that can be understood. */
  | { is: 'unknown' };
