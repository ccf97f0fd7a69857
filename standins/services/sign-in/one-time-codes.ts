import { phoneProviderId, platformProviderId } from '../feeds/auth-providers.ts';
import { Refusal } from '../http/refusal.ts';
import { type Answer, readRecord, type Service } from '../http/service.ts';
import { checkIsFree, findByPhone, findCaller, findOrAddByEmail } from '../people.ts';
import { readPhoneNumber } from '../phone-number.ts';
import { makeToken, readToken } from '../token.ts';
import { assess } from './recaptcha.ts';
import { signIn } from './sessions.ts';
import { findProblem, type Problem } from './wrong-codes.ts';

/** What the `state` between sending a code and confirming it stands for. */
interface Start {
  recipient: string;
  useCookie: boolean;
}

const codeLifeSeconds = 15 * 60;

/**
 * Signs people in by a code in a text message. A number without an account confirms an e-mail
 * address the same way, which makes the account, and is then connected to it.
 */
export const oneTimeCodes: Service = {
  token: 'optional',
  cookies: true,
  routes: {
    [`POST /end-user-auth/v1/auth-providers/${phoneProviderId}/authorize`]: ({ body }) => {
      assess(body, 'authorize_phone');
      return codeSent('phone', readPhoneNumber(readRecord(body).phone_number), body);
    },

    'POST /end-user-auth/v1/codes/phone': call => {
      assess(call.body, 'confirm_phone_otp');
      const { code, phone, state } = readRecord(call.body);
      const start = findStart(state, phone);
      if (!start) return invalidCode();

      const person = findByPhone(call.data, start.recipient);
      const problem = findProblem(call.data, start.recipient, code);
      if (problem && 'blockedSeconds' in problem && person)
        return refuse(423, 'account locked due to too many failed attempts');
      if (problem) return refuseCode(problem);
      return person ? signIn(call, person, start) : accountNotFound(start.recipient);
    },

    [`POST /end-user-auth/v1/auth-providers/${platformProviderId}/otp`]: ({ body }) => {
      assess(body, 'authorize_email_otp');
      const { email } = readRecord(body);
      if (!/^\S+@\S+$/.test(String(email))) throw new Refusal(400, 'invalid email');
      return codeSent('email', String(email), body);
    },

    'POST /end-user-auth/v1/codes/email': call => {
      assess(call.body, 'confirm_email_otp');
      const { code, email, first_name, last_name, state } = readRecord(call.body);
      const start = findStart(state, email);
      if (!start) return invalidCode();

      const problem = findProblem(call.data, start.recipient, code);
      if (problem) return refuseCode(problem);
      const person = findOrAddByEmail(call.data, {
        email: start.recipient,
        first_name: String(first_name),
        last_name: String(last_name),
      });
      return signIn(call, person, start);
    },

    'POST /end-user-auth/v1/connect-authenticator': ({ caller, body, data }) => {
      const person = findCaller(data, caller);
      const identity = readToken<{ phone: string }>(String(readRecord(body).access_token));
      if (!identity?.phone) throw new Refusal(401, 'The identity tokens have expired.');
      checkIsFree(data, identity.phone, person);
      person.phone = identity.phone;
      return { status: 204 };
    },
  },
};

/** Nothing is really sent: `fixtures/sign-in.json` has the code. */
function codeSent(kind: 'phone' | 'email', recipient: string, body: unknown): Answer {
  const start: Start = { recipient, useCookie: readRecord(body).use_refresh_cookie === true };
  return {
    body: {
      confirm_url: `{origin}/end-user-auth/v1/codes/${kind}`,
      state: makeToken(start, codeLifeSeconds),
    },
  };
}

function findStart(state: unknown, recipient: unknown): Start | undefined {
  const start = readToken<Start>(String(state));
  return start?.recipient === recipient ? start : undefined;
}

const refuse = (status: number, detail: string, more?: object): Answer => ({
  status,
  body: { error: { detail }, ...more },
});

const invalidCode = (more?: object) => refuse(401, 'invalid code', more);

const refuseCode = (problem: Problem): Answer =>
  'attemptsLeft' in problem
    ? invalidCode({ remaining_attempts: problem.attemptsLeft })
    : {
        ...refuse(429, 'request temporarily blocked'),
        headers: { 'retry-after': String(problem.blockedSeconds) },
      };

/** The tokens prove that the caller owns the number, for as long as a code is good. */
function accountNotFound(phone: string): Answer {
  const proof = makeToken({ phone }, codeLifeSeconds);
  return {
    status: 404,
    body: {
      error: { code: 'resource_not_found', detail: 'This number belongs to no account.' },
      connect_authenticator_url: '{origin}/end-user-auth/v1/connect-authenticator',
      identity_tokens: {
        access_token: proof,
        refresh_token: proof,
        phone_authenticator_id: `phone-${phone}`,
      },
    },
  };
}
