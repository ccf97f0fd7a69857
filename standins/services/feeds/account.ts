/*
 * Shows the signed-in person their account, saves changes to it, confirms a new e-mail address or
 * phone number by a code, and ends phone sign-in or the whole account. To save, the PUT route
 * checks the settings and lets their writers edit a clone of the person, which is handed to
 * changePerson after all of them have returned. A new address or sign-in number first waits in
 * new_email or new_phone. The matching verification route moves it to email or phone when the code
 * is right, so saving has to come before verifying.
 */
import { deleteAccount } from '../delete-account.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service, type ServiceRequest } from '../http/service.ts';
import {
  changePerson,
  checkIsFree,
  findByEmail,
  findCaller,
  type Person,
  phoneOf,
} from '../people.ts';
import { readPhoneNumber } from '../phone-number.ts';
import { checkCode, sendCode } from '../sign-in/wrong-codes.ts';
import { accountBlock } from './account-block.ts';

/** One thing that a person can change, as the app gets it and sends it back with a new value. */
interface Setting {
  /**
   * Has to be a key of writers, or readSettings refuses the whole request.
   */
  tovid: string;
  /**
   * Its shape depends on the writer: an object for app_user_phone, a pair for app_user_password,
   * text for the others.
   */
  value?: unknown;
}

/**
 * 15 minutes, or 900,000 ms, counted from new_email.sent_at.
 */
const codeLifeMs = 15 * 60 * 1000;

/** The page on which people see their account, and everything that they can change there. */
export const account: Service = {
  token: 'required',
  routes: {
    'GET /feeds/api/v1/profile/:appKey/user': request => ({
      headers: { 'cache-control': 'private' },
      body: { blocks: [accountBlock(request)] },
    }),

    'PUT /feeds/api/v1/profile/:appKey/user': request => {
      const person = findCaller(request.data, request.caller);
      const settings = readSettings(request.body);
      // Looks at both names before a writer runs, so a refused name sends no code.
      const emoji = settings.find(({ tovid, value }) => /_name$/.test(tovid) && hasEmoji(value));
      if (emoji) {
        // For app_user_first_name the error is first_name_cannot_contain_emojis.
        const error = `${emoji.tovid.replace('app_user_', '')}_cannot_contain_emojis`;
        return { status: 422, body: { error } };
      }
      // all settings are saved, or none
      const changed = structuredClone(person);
      // The map runs every writer, in the order of the request. Using some() here would stop at
      // the first one that needs a code and leave later settings unwritten. If a writer throws,
      // person is still unchanged.
      const needsCode = settings
        .map(({ tovid, value }) => writers[tovid](changed, value, request))
        .includes('needs a code');
      changePerson(request.data, person, changed);
      return { body: {}, ...(needsCode && { headers: { 'prompt-phone-otp': 'true' } }) };
    },

    'PUT /feeds/api/v1/profile/:appKey/email-account-verification-code': request => {
      const { caller, data } = request;
      const person = findCaller(data, caller);
      const { code, email } = readRecord(request.body);
      const { new_email } = person;
      // The body names the current address, not the new one that the code was sent to.
      if (!new_email || email !== person.email)
        throw new HttpError(400, 'No code was sent for this account.');
      const refuse = (status: number, error: string) => ({ status, body: { error } });
      if (Date.parse(new_email.sent_at) < Date.now() - codeLifeMs)
        return refuse(401, 'verification_code_expired');
      // Nothing comes back for a right code. A result with attemptsLeft means that the person may
      // try again, and one without it means that they are blocked for now.
      const wrong = checkCode(data, new_email.address, code);
      if (wrong && 'attemptsLeft' in wrong) return refuse(401, 'verification_code_invalid');
      if (wrong) return refuse(429, 'verification_code_too_many_attempts');
      // Another account may have taken the address since the code was sent.
      if (findByEmail(data, new_email.address)) return refuse(409, 'email_already_exists');
      changePerson(data, person, { email: new_email.address, new_email: undefined });
      return { body: {} };
    },

    'POST /feeds/api/v1/profile/:appKey/phone-verification-code': ({ caller, body, data }) => {
      const person = findCaller(data, caller);
      const { code, phone } = readRecord(body);
      const number = readPhoneNumber(phone);
      // Both sides have the form that readPhoneNumber gives, because app_user_phone stored the
      // number that way.
      if (number !== person.new_phone) throw new HttpError(400, 'No code was sent to this number.');

      const error = checkCode(data, number, code);
      if (error && 'attemptsLeft' in error) throw new HttpError(401, 'invalid code');
      if (error) {
        const headers = { 'retry-after': String(error.blockedSeconds) };
        throw new HttpError(429, 'request temporarily blocked', headers);
      }
      changePerson(data, person, { phone: number, new_phone: undefined });
      return { body: {} };
    },

    /** The number stays on the account, but nobody can sign in with it. */
    'DELETE /feeds/api/v1/profile/:appKey/phone-login': ({ caller, data }) => {
      const person = findCaller(data, caller);
      if (!person.phone) throw new HttpError(404, 'There is no number to sign in with.');
      // This is the reverse of the verification above, which can move the number back to phone.
      changePerson(data, person, { phone: undefined, new_phone: phoneOf(person) });
      return { status: 204 };
    },

    'POST /feeds/api/v1/:appKey/delete-account': request => {
      deleteAccount(request, findCaller(request.data, request.caller));
      return { status: 204 };
    },
  },
};

/**
 * Makes sure that there is at least one setting and that each has a writer, so the PUT route can
 * call writers[tovid] without a check.
 */
function readSettings(body: unknown): Setting[] {
  const { settings } = readRecord(body);
  if (!Array.isArray(settings) || !settings.length)
    throw new HttpError(400, 'There is nothing to change.');
  // With the in operator, inherited names such as toString would pass as settings.
  const unknown = settings.find(({ tovid }) => !Object.hasOwn(writers, tovid));
  if (unknown) throw new HttpError(400, `There is no setting ${unknown.tovid}.`);
  return settings;
}

/**
 * The property \p{Emoji} would also match plain digits, so a name like "John 3" would be refused.
 */
const hasEmoji = (value: unknown) => /\p{Extended_Pictographic}/u.test(String(value));

/**
 * Null and undefined become an empty string, which the writers treat as a missing or removed
 * value.
 */
const textOf = (value: unknown) => String(value ?? '').trim();

/**
 * Edits the person it is given and returns 'needs a code' if the app has to ask for a phone code.
 * Throwing an HttpError refuses the whole request.
 */
type Writer = (
  person: Person,
  value: unknown,
  request: ServiceRequest,
) => 'needs a code' | undefined | void;

const writeName =
  (field: 'first_name' | 'last_name'): Writer =>
  (person, value) => {
    if (!textOf(value)) throw new HttpError(400, 'the name is missing');
    person[field] = textOf(value);
  };

const writeAddress =
  (field: string): Writer =>
  (person, value) => {
    // The other parts of the address are kept. Spreading works for a person without an address
    // too, since undefined adds nothing.
    person.address = { ...person.address, [field]: textOf(value) };
  };

/** Without a number to sign in with, nothing says that the account has none. */
function setPhone(person: Person, number: string): void {
  // An empty number is stored as '' if the person has a sign-in number, which marks it as removed,
  // and as undefined if not. Entering the current sign-in number again drops a waiting one.
  person.new_phone = number === (person.phone ?? '') ? undefined : number;
}

/** How each setting is saved. */
const writers: Record<string, Writer> = {
  app_user_first_name: writeName('first_name'),
  app_user_last_name: writeName('last_name'),
  app_user_profile_photo_id(person, value) {
    person.picture = textOf(value) || undefined;
  },
  app_user_date_of_birth(person, value) {
    person.date_of_birth = textOf(value) || undefined;
  },
  app_user_phone_number(person, value) {
    const digits = textOf(value).replace(/\D/g, '');
    const isNational = digits.length === 10;
    // Ten digits get +1 in front, and any other length just the plus sign. Without digits the
    // result stays '', which setPhone takes as removal.
    setPhone(person, digits && `+${isNational ? 1 : ''}${digits}`);
  },
  app_user_address_line_1: writeAddress('street'),
  app_user_address_line_2: writeAddress('street2'),
  app_user_city: writeAddress('city'),
  app_user_state: writeAddress('state'),
  app_user_country: writeAddress('country'),
  app_user_postal_code: writeAddress('postal_code'),

  app_user_phone(person, value, request) {
    const { data } = request;
    // Object() turns null into an empty object, so destructuring a missing value doesn't throw.
    const { significant, country } = Object(value);
    if (!significant) return setPhone(person, '');
    const number = readPhoneNumber(value);
    checkIsFree(data, number, person);
    person.phone_countries = { ...person.phone_countries, [number]: country };
    setPhone(person, number);
    const { default: main, other_supported_countries: others } =
      data.one<Record<string, object>>('phone-countries');
    // No code is sent for the current sign-in number or for a region in neither list. In the
    // second case the number is still kept in new_phone.
    if (number === person.phone || !(country.region_code in { ...main, ...others })) return;
    sendCode(request, 'phone', number);
    return 'needs a code';
  },

  app_user_email(person, value, request) {
    const address = textOf(value);
    if (!/^\S+@\S+\.\S+$/.test(address)) throw new HttpError(400, 'this is no e-mail address');
    sendCode(request, 'email', address);
    // The old address stays in email until the code is confirmed.
    person.new_email = { address, sent_at: new Date().toISOString() };
  },

  app_user_password(person, value) {
    // Anything but a pair leaves next undefined, which then fails the length check.
    const [current, next] = Array.isArray(value) ? value : [];
    if (person.password && current !== person.password)
      throw new HttpError(403, 'the old password is wrong');
    if (textOf(next).length < 8) throw new HttpError(400, 'the password is too short');
    person.password = next;
  },
};
