import type { App } from '../accounts.ts';
import { Refusal } from '../http/refusal.ts';
import { readRecord, type Service } from '../http/service.ts';
import { imageTemplate } from '../images/resource.ts';
import { checkIsFree, findCaller, fullName, initials } from '../people.ts';
import { readPhoneNumber } from '../phone-number.ts';
import { findProblem } from '../sign-in/wrong-codes.ts';
import { providersOf } from './auth-providers.ts';

/** What an app knows of the person who has signed in, and the phone number that they may add. */
export const profile: Service = {
  token: 'required',
  routes: {
    'GET /feeds/api/v1/profile/:appKey/user-info': ({ params, caller, data }) => {
      const person = findCaller(data, caller);
      const { org_key } = data.find<App>('apps', params.appKey);
      return {
        headers: { 'cache-control': 'private' },
        body: {
          userID: person.id,
          profileID: person.profile_id,
          firstName: person.first_name,
          lastName: person.last_name,
          fullName: fullName(person),
          image: person.picture && imageTemplate(person.picture),
          initials: initials(person),
          customProfileHeaderUrl: providersOf(data, org_key).find(
            ({ profile_header_url }) => profile_header_url,
          )?.profile_header_url,
        },
      };
    },

    'PUT /feeds/api/v1/profile/:appKey/user': ({ caller, body, data }) => {
      const person = findCaller(data, caller);
      const { settings } = readRecord(body);
      const setting = Array.isArray(settings)
        ? settings.find(({ tovid }) => tovid === 'app_user_phone')
        : undefined;
      if (!setting) throw new Refusal(400, 'Only the setting app_user_phone can be changed.');

      const phone = readPhoneNumber(setting.value);
      checkIsFree(data, phone, person);
      person.new_phone = phone;
      return { headers: { 'prompt-phone-otp': 'true' }, body: {} };
    },

    'POST /feeds/api/v1/profile/:appKey/phone-verification-code': ({ caller, body, data }) => {
      const person = findCaller(data, caller);
      const { code, phone } = readRecord(body);
      const number = readPhoneNumber(phone);
      if (number !== person.new_phone) throw new Refusal(400, 'No code was sent to this number.');

      const problem = findProblem(data, number, code);
      if (problem && 'attemptsLeft' in problem) throw new Refusal(401, 'invalid code');
      if (problem) {
        const headers = { 'retry-after': String(problem.blockedSeconds) };
        throw new Refusal(429, 'request temporarily blocked', headers);
      }
      person.phone = number;
      delete person.new_phone;
      return { body: {} };
    },
  },
};
