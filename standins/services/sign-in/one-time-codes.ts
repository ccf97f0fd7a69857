/*
 * Sends one-time codes by text message or e-mail and turns a right code into a session. The first
 * request of each sign-in gets a `state` token that carries the recipient and the cookie choice
 * over to the second. The second request must name the same recipient; `checkCode` then compares
 * and counts, and `signIn` starts the session. A right code for a phone number without an account
 * gives a 404 with identity tokens, which `connect-authenticator` later takes to link the number
 * to the signed-in caller.
 */
import { phoneProviderId, platformProviderId } from '../feeds/auth-providers.ts';
import { HttpError } from '../http/http-error.ts';
import {
  readRecord,
  type Service,
  type ServiceRequest,
  type ServiceResponse,
} from '../http/service.ts';
import { checkIsFree, findByPhone, findCaller, findOrAddByEmail } from '../people.ts';
import { readPhoneNumber } from '../phone-number.ts';
import { makeToken, readToken } from '../token.ts';
import { checkRecaptcha } from './recaptcha.ts';
import { signIn } from './sessions.ts';
import { checkCode, type CodeError, sendCode } from './wrong-codes.ts';

/** The content of the `state` token, which the app sends back together with the code. */
interface SentCode {
  /** A phone number or an e-mail address. */
  recipient: string;
  /**
   * Chosen when the code is requested, but applied only when `signIn` builds the response to the
   * right code.
   */
  useCookie: boolean;
}

/**
 * Limits two steps separately: 900 seconds to enter a code, and 900 seconds to link a new phone
 * number after the 404.
 */
const codeLifeSeconds = 15 * 60;

/**
 * Sign-in with a code from a text message. If the phone number has no account:
 * 1. the user confirms an e-mail address with a second code, which creates or finds the account;
 * 2. `connect-authenticator` adds the phone number to this account.
 */
export const oneTimeCodes: Service = {
  token: 'optional',
  cookies: true,
  routes: {
    [`POST /end-user-auth/v1/auth-providers/${phoneProviderId}/authorize`]: request => {
      checkRecaptcha(request.body, 'authorize_phone');
      const { phone_number } = readRecord(request.body);
      return codeSent(request, 'phone', readPhoneNumber(phone_number));
    },

    'POST /end-user-auth/v1/codes/phone': request => {
      checkRecaptcha(request.body, 'confirm_phone_otp');
      const { code, phone, state } = readRecord(request.body);
      // `phone` has to equal the output of `readPhoneNumber` character for character, such as
      // `+13035550142`.
      const sentCode = readState(state, phone);
      if (!sentCode) return invalidCode();

      // The person is looked up before the code is judged because a block is reported differently:
      // 423 if the number has an account, 429 if it has none.
      const person = findByPhone(request.data, sentCode.recipient);
      const error = checkCode(request.data, sentCode.recipient, code);
      if (error && 'blockedSeconds' in error && person)
        return errorWithDetail(423, 'account locked due to too many failed attempts');
      if (error) return codeErrorResponse(error);
      // `signIn` gets no `returnUrl` here, so the tokens end up in the URL of `/signed-in`.
      return person
        ? signIn(request, person, { ...sentCode, provider: phoneProviderId })
        : accountNotFound(sentCode.recipient);
    },

    [`POST /end-user-auth/v1/auth-providers/${platformProviderId}/otp`]: request => {
      checkRecaptcha(request.body, 'authorize_email_otp');
      const { email } = readRecord(request.body);
      // A missing address becomes the text "undefined", which has no @ and so gets the 400 too.
      if (!/^\S+@\S+$/.test(String(email))) throw new HttpError(400, 'invalid email');
      return codeSent(request, 'email', String(email));
    },

    'POST /end-user-auth/v1/codes/email': request => {
      checkRecaptcha(request.body, 'confirm_email_otp');
      const { code, email, first_name, last_name, state } = readRecord(request.body);
      const sentCode = readState(state, email);
      if (!sentCode) return invalidCode();

      const error = checkCode(request.data, sentCode.recipient, code);
      if (error) return codeErrorResponse(error);
      // This must stay behind the code check, or a wrong code could already create an account.
      const person = findOrAddByEmail(request.data, {
        email: sentCode.recipient,
        first_name: String(first_name),
        last_name: String(last_name),
      });
      return signIn(request, person, { ...sentCode, provider: platformProviderId });
    },

    'POST /end-user-auth/v1/connect-authenticator': ({ caller, body, data }) => {
      const person = findCaller(data, caller);
      // This is the token from `accountNotFound`. A `state` token has no `phone` and is refused
      // like an expired one.
      const identity = readToken<{ phone: string }>(String(readRecord(body).access_token));
      if (!identity?.phone) throw new HttpError(401, 'The identity tokens have expired.');
      // The result isn't used, so this check can stop the request only by throwing. It has to run
      // before the number is stored.
      checkIsFree(data, identity.phone, person);
      person.phone = identity.phone;
      return { status: 204 };
    },
  },
};

function codeSent(
  request: ServiceRequest,
  kind: 'phone' | 'email',
  recipient: string,
): ServiceResponse {
  sendCode(request, kind, recipient);
  // Only the boolean counts here; the text "true" doesn't, unlike in the query of a provider's
  // page.
  const useCookie = readRecord(request.body).use_refresh_cookie === true;
  const sentCode: SentCode = { recipient, useCookie };
  return {
    body: {
      confirm_url: `{origin}/end-user-auth/v1/codes/${kind}`,
      state: makeToken(sentCode, codeLifeSeconds),
    },
  };
}

/** Returns `undefined` if the state has expired or belongs to another recipient. */
function readState(state: unknown, recipient: unknown): SentCode | undefined {
  const sentCode = readToken<SentCode>(String(state));
  // If the token is unreadable and the recipient is missing too, both sides are `undefined` and
  // match, but the result is still `undefined`.
  return sentCode?.recipient === recipient ? sentCode : undefined;
}

const errorWithDetail = (status: number, detail: string, more?: object): ServiceResponse => ({
  status,
  body: { error: { detail }, ...more },
});

const invalidCode = (more?: object) => errorWithDetail(401, 'invalid code', more);

/**
 * For example, `{ attemptsLeft: 2 }` gives a 401 with `remaining_attempts: 2`, and `{
 * blockedSeconds: 60 }` gives a 429 with `retry-after: 60`.
 */
const codeErrorResponse = (error: CodeError): ServiceResponse =>
  'attemptsLeft' in error
    ? invalidCode({ remaining_attempts: error.attemptsLeft })
    : {
        ...errorWithDetail(429, 'request temporarily blocked'),
        headers: { 'retry-after': String(error.blockedSeconds) },
      };

/** The response contains tokens that prove for a while that the user owns this phone number. */
function accountNotFound(phone: string): ServiceResponse {
  // One token fills both fields of `identity_tokens`, so the two expire together.
  const identityToken = makeToken({ phone }, codeLifeSeconds);
  return {
    status: 404,
    body: {
      error: { code: 'resource_not_found', detail: 'No account has this phone number.' },
      connect_authenticator_url: '{origin}/end-user-auth/v1/connect-authenticator',
      identity_tokens: {
        access_token: identityToken,
        refresh_token: identityToken,
        phone_authenticator_id: `phone-${phone}`,
      },
    },
  };
}
