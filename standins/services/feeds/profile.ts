/*
 * Answers with the name, picture and initials of the signed-in person, along with the address of a
 * custom profile header if the app's organisation has one.
 */
import type { App } from '../accounts.ts';
import type { Service } from '../http/service.ts';
import { imageTemplate } from '../images/resource.ts';
import { findCaller, fullName, initials } from '../people.ts';
import { providersOf } from './auth-providers.ts';

/** The name and the picture of the signed-in user. */
export const profile: Service = {
  token: 'required',
  routes: {
    'GET /feeds/api/v1/profile/:appKey/user-info': ({ params, caller, data }) => {
      // Comes first, so a guest is refused before the app is looked up.
      const person = findCaller(data, caller);
      // Providers belong to organisations, so the app key has to be turned into an org_key. The
      // first provider with a header address is used.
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
  },
};
