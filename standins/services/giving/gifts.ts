/*
 * Turns the body of a gift request into a checked order, and holds the conversions between funds,
 * designations and totals that other giving code shares. `readOrder` finds the terminal first,
 * because the church, its funds and its settings follow from it. Then the paths part: a signed-in
 * person pays with a saved method, a guest with a card from a setup intent. Both end in the same
 * check of the amounts.
 */
import type { App } from '../accounts.ts';
import type { Fixtures } from '../fixtures.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type ServiceRequest } from '../http/service.ts';
import type { Person } from '../people.ts';
import { checkGuestToken } from '../sign-in/recaptcha.ts';
import { methodsOf, type PaymentMethod } from './payment-methods.ts';
import type { SetupIntent } from './payments.ts';
import type { Terminal } from './terminals.ts';

/** The part of a gift that goes to one fund. */
export interface Designation {
  /**
   * `value` is in cents: 2000 is $20.
   */
  amount: { value: number; currency: string };
  /**
   * Null if the gift is for no particular campus.
   */
  campus: string | null;
  fund: string;
}

export interface Donor {
  /** The id of the user. A guest has none. */
  person?: string;
  profile_id: string;
  first_name: string;
  last_name: string;
  email: string;
}

/** What all gifts have in common, once or scheduled. */
export interface GiftOrder {
  app_key: string;
  org_key: string;
  donor: Donor;
  designations: Designation[];
  method: PaymentMethod;
}

/** Maps the id of a fund to its cents. */
export type FundAmounts = Record<string, number>;

/**
 * `{tithes: 2000}` becomes one designation of $20 for "tithes", without a campus.
 */
export const designationsOf = (funds: FundAmounts): Designation[] =>
  Object.entries(funds).map(([fund, value]) => ({
    amount: { value, currency: 'USD' },
    campus: null,
    fund,
  }));

/**
 * A person may have no e-mail address but a donor must have the field, hence the default.
 */
export const donorOf = ({ id, profile_id, first_name, last_name, email = '' }: Person): Donor => ({
  person: id,
  profile_id,
  first_name,
  last_name,
  email,
});

/**
 * Adds the values without looking at the currency, which works because `checkDesignations` lets
 * only USD through.
 */
export const totalOf = (designations: Designation[]) =>
  designations.reduce((sum, { amount }) => sum + amount.value, 0);

/** A text for the donor. The app shows it with a capital letter. */
const refuse = (message: string): never => {
  throw new HttpError(422, message);
};

/** Checks a new gift like a careful service, and returns it with the donor and the payment method. */
export function readOrder(request: ServiceRequest): GiftOrder {
  const { data, caller } = request;
  const body = readRecord(request.body);
  // Guests must pass this check before anything else is looked up; signed-in callers skip it.
  if (!caller?.sub) checkGuestToken(data, body);

  const terminal = data
    .list<Terminal>('donation-terminals')
    .find(({ id }) => id === body.terminal_id);
  // The `return` lets TypeScript know that `terminal` exists below. `refuse` throws either way.
  if (!terminal) return refuse('this church does not take gifts');
  const { guest_giving_enabled, donor_address_required } = terminal.settings;

  // The church comes from the terminal, and its `org_key` then decides which saved methods count.
  const { id: app_key, org_key } = data.find<App>('apps', terminal.short_code);

  const person = caller?.sub ? data.find<Person>('people', caller.sub) : undefined;
  if (!person && !guest_giving_enabled) refuse('log in to give to this church');
  // Without an instrument the id is undefined, which matches no method and ends in a 422.
  const { id: methodId } = (body.instrument ?? {}) as { id?: string };
  const { donor, method, address } = person
    ? {
        donor: donorOf(person),
        method: findOwnMethod(data, person, org_key, methodId),
        address: person.address,
      }
    : readGuest(data, body);
  if (donor_address_required && !address) refuse('this church needs your address');

  const designations = checkDesignations(terminal, body.designations);
  return { app_key, org_key, donor, designations, method };
}

/**
 * Checks input of unknown shape and returns the same array, not a copy. The first bad designation
 * refuses the whole gift.
 */
export function checkDesignations(terminal: Terminal, value: unknown): Designation[] {
  const designations = value as Designation[];
  if (!Array.isArray(designations) || designations.length === 0) refuse('the gift has no amount');
  // Gifts can go to a sub-fund directly, so these ids count like those of the funds.
  const funds = terminal.funds.flatMap(fund => [fund, ...(fund.sub_funds ?? [])]);
  for (const { amount, campus, fund } of designations) {
    // `isInteger` is false for 10.5, for the text "2000" and for a missing amount, so `amount`
    // exists in the lines below.
    if (!Number.isInteger(amount?.value) || amount.value <= 0)
      refuse('an amount must be in whole cents, and above 0');
    if (amount.currency !== 'USD') refuse('this church only takes US dollars');
    if (!funds.some(({ id }) => id === fund)) refuse('this fund does not exist');
    // A missing `campus` is refused, as it isn't null. A terminal without campuses accepts nothing
    // but null.
    if (campus !== null && !terminal.campuses?.some(({ id }) => id === campus))
      refuse('this campus does not exist');
  }
  return designations;
}

/** Each church has its own payment methods, even of the same person. */
export function findOwnMethod(data: Fixtures, person: Person, orgKey: string, methodId?: string) {
  // Another person's method and one for another church get the same answer as an unknown id.
  const method = methodsOf(data, person).find(
    ({ id, org_key }) => id === methodId && org_key === orgKey,
  );
  if (!method) return refuse('this payment method does not exist');
  // `refuses_charges` isn't checked here, since such a method looks usable until it is charged.
  if (method.disabled) refuse('this payment method can’t be used yet');
  return method;
}

/** Checks that a guest pays with a card that the same guest has just added. */
function readGuest(data: Fixtures, body: Record<string, unknown>) {
  const { guest_user: guest, instrument } = body as {
    guest_user?: Omit<Donor, 'profile_id'> & { id: string; _embedded?: { address?: object } };
    instrument?: { external_id?: string };
  };
  // Intents without a payment method must be skipped: otherwise a body without `external_id` would
  // match one of them, undefined being equal to undefined.
  const intent = data
    .list<SetupIntent>('setup-intents')
    .find(({ payment_method: id }) => id !== undefined && id === instrument?.external_id);
  const method = data
    .list<PaymentMethod>('payment-methods')
    .find(({ id }) => id === intent?.payment_method);
  // An intent that belongs to a user can't pay for a guest, and its profile must be the one that
  // the guest names.
  if (!guest || !method || intent?.person || intent?.profile_id !== guest.id)
    return refuse('add your card again');
  const { first_name, last_name, email } = guest;
  if (!first_name || !last_name || !/^.+@.+\..+$/.test(email))
    refuse('enter your name and your e-mail address');
  // Has no `person`, which marks the donor as a guest.
  const donor: Donor = { profile_id: guest.id, first_name, last_name, email };
  return { donor, method, address: guest._embedded?.address };
}
