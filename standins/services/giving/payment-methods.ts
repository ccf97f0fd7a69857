import type { Fixtures } from '../fixtures.ts';
import { HttpError } from '../http/http-error.ts';
import type { Person } from '../people.ts';

/** A saved card or bank account: a record in `fixtures/payment-methods.json`. */
export interface PaymentMethod {
  id: string;
  /** The id of the user. A guest's card has none. */
  person?: string;
  org_key: string;
  /** "ACH" for a bank account, or the brand of a card. */
  type: string;
  last_four: string;
  exp?: { month: number; year: number };
  /** In fixtures instead of `exp`: how long the card is still valid. */
  expires_in_months?: number;
  postal_code?: string;
  default?: boolean;
  /** It can't be charged: the card is blocked, or the bank account isn't verified yet. */
  disabled?: boolean;
  /** How a bank account is verified. `answer` is the right one, `attempts` how many are left. */
  verification?: {
    type: 'descriptor_code' | 'amounts';
    answer: string | number[];
    attempts: number;
  };
  /** The bank refuses every charge. */
  refuses_charges?: boolean;
  created_at: string;
}

export const methodsOf = (data: Fixtures, person: Person) =>
  data.list<PaymentMethod>('payment-methods').filter(method => method.person === person.id);

function expiryOf({ exp, expires_in_months: months }: PaymentMethod) {
  if (months === undefined) return exp;
  const date = new Date();
  date.setUTCMonth(date.getUTCMonth() + months, 1);
  return { month: date.getUTCMonth() + 1, year: date.getUTCFullYear() };
}

export function instrumentResource(data: Fixtures, method: PaymentMethod) {
  const { id, org_key, type, last_four, postal_code, created_at, verification } = method;
  const owner = data.list<Person>('people').find(person => person.id === method.person);
  return {
    id,
    org_key,
    type,
    last_four,
    postal_code,
    created_at,
    exp: expiryOf(method),
    default: method.default ?? false,
    disabled: method.disabled ?? false,
    verification: verification && { type: verification.type },
    _embedded: {
      'end-user': owner && {
        id: owner.id,
        first_name: owner.first_name,
        last_name: owner.last_name,
      },
    },
  };
}

/** Changes the expiry and the postal code of a card, or verifies a bank account. */
export function updateMethod(method: PaymentMethod, changes: Record<string, unknown>): void {
  const {
    exp,
    postal_code,
    verification: answer,
  } = changes as Partial<PaymentMethod> & {
    verification?: { descriptor_code?: string; amounts?: number[] };
  };
  if (answer) verify(method, answer);
  if (exp) {
    // cards are valid until the end of the month
    if (Date.UTC(exp.year, exp.month) < Date.now())
      throw new HttpError(422, 'this card has expired');
    method.exp = exp;
    delete method.expires_in_months;
  }
  if (postal_code !== undefined) method.postal_code = postal_code;
}

function verify(
  method: PaymentMethod,
  { descriptor_code: code, amounts }: { descriptor_code?: string; amounts?: number[] },
): void {
  const { verification } = method;
  if (!verification) throw new HttpError(422, 'this bank account needs no verification');
  if (verification.attempts === 0)
    throw new HttpError(422, 'there are no attempts left, add the bank account again');

  const expected = [verification.answer].flat().toSorted().join();
  const actual = code?.toUpperCase() ?? amounts?.toSorted().join();
  if (actual !== expected) {
    verification.attempts--;
    throw new HttpError(422, `that is not right, attempts left: ${verification.attempts}`);
  }
  delete method.verification;
  delete method.disabled;
}
