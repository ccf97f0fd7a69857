import type { App } from '../accounts.ts';
import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service } from '../http/service.ts';
import { imageTemplate } from '../images/resource.ts';
import { checkIsFree, findCaller, fullName, initials } from '../people.ts';
import { readPhoneNumber } from '../phone-number.ts';
import { checkCode, sendCode } from '../sign-in/wrong-codes.ts';
import { providersOf } from './auth-providers.ts';

/** The profile of the signed-in user, and the routes to add a phone number to it. */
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

    'PUT /feeds/api/v1/profile/:appKey/user': request => {
      const { caller, body, data } = request;
      const person = findCaller(data, caller);
      const { settings } = readRecord(body);
      const setting = Array.isArray(settings)
        ? settings.find(({ tovid }) => tovid === 'app_user_phone')
        : undefined;
      if (!setting) throw new HttpError(400, 'Only the setting app_user_phone can be changed.');

      const phone = readPhoneNumber(setting.value);
      checkIsFree(data, phone, person);
      person.new_phone = phone;
      sendCode(request, 'phone', phone);
      return { headers: { 'prompt-phone-otp': 'true' }, body: {} };
    },

    'POST /feeds/api/v1/profile/:appKey/phone-verification-code': ({ caller, body, data }) => {
      const person = findCaller(data, caller);
      const { code, phone } = readRecord(body);
      const number = readPhoneNumber(phone);
      if (number !== person.new_phone) throw new HttpError(400, 'No code was sent to this number.');

      const error = checkCode(data, number, code);
      if (error && 'attemptsLeft' in error) throw new HttpError(401, 'invalid code');
      if (error) {
        const headers = { 'retry-after': String(error.blockedSeconds) };
        throw new HttpError(429, 'request temporarily blocked', headers);
      }
      person.phone = number;
      delete person.new_phone;
      return { body: {} };
    },
  },
};
