/*
 * Lists the visible people whose organisation matches `org_key` in the filter, as entries that can
 * be found by name, email or phone.
 */
import { findKioskApp, orgOf, visiblePeople } from '../check-in/church.ts';
import { phoneOf } from '../people.ts';
import { profileResource } from '../profiles.ts';
import type { Domain } from './domain.ts';

/** The people of an organisation. Only its kiosks can search for them. */
export const people: Domain = (data, { filter }, request) => {
  findKioskApp(request);
  return visiblePeople(request)
    .filter(person => orgOf(person) === filter.org_key)
    .map(person => {
      const { profile_id: id, first_name, last_name, email } = person;
      // Takes off the first `+`, so `+1555` is shown as `1555`. Without a phone the field stays
      // undefined, and the ranking skips it.
      const phone = phoneOf(person)?.replace('+', '');
      return {
        type: 'profile',
        id,
        fields: { first_name, last_name, email, phone },
        embedded: ['profiles', profileResource(data, person)],
      };
    });
};
