/*
 * Builds the account block for the person whose id is in the caller's token. After the lookups,
 * `accountBlock` combines the person's fields with the results of two inner functions: `actionsOf`
 * describes what can be edited and where to send it, and `signInOf` describes how the person
 * signed in. Both read the values destructured before the return, and the second may replace
 * actions of the first.
 */
import type { App } from '../accounts.ts';
import { HttpError } from '../http/http-error.ts';
import type { ServiceRequest } from '../http/service.ts';
import { imageTemplate } from '../images/resource.ts';
import { type Person, phoneOf } from '../people.ts';
import { phoneRecord } from '../phone-number.ts';
import type { Session } from '../sign-in/sessions.ts';
import {
  findProvider,
  phoneProviderId,
  platformProviderId,
  providersOf,
} from './auth-providers.ts';

/**
 * The prefix makes `first_name` into `app_user_first_name`, the id under which a changed value is
 * sent back. The default for `value` covers undefined, which JSON would otherwise drop, but not
 * null.
 */
const setting = (feature: string, name: string, value: unknown = '', defaultValue = '') => ({
  tovid: `app_user_${name}`,
  type: 'string',
  feature,
  value,
  defaultValue,
});

/** The block with a person's account. It says what they can change, and where. */
export function accountBlock({ params, caller, data }: ServiceRequest) {
  const app = data.find<App>('apps', params.appKey);
  // Also refuses a caller whose token is valid but names no person.
  if (!caller?.sub) throw new HttpError(403, 'Only a signed-in user can do this.');
  // A token can outlive its person, because `deleteAccount` removes the record but can't take back
  // a token that a device holds.
  const person = data.list<Person>('people').find(({ id }) => id === caller.sub);
  // a device that is still signed in
  if (!person) return { type: 'account', props: { accountDeleted: true } };

  // The default lets a person without an address through: the address fields are then undefined
  // instead of causing an error.
  const { first_name, last_name, email, picture, date_of_birth, phone, address = {} } = person;
  // `phoneNumber` comes from `phoneOf`, while `verifiedPhoneNumber` below uses the `phone` field
  // alone, so the two can differ.
  const number = phoneOf(person);
  // `signInOf()` must be spread after `actionsOf()`, or its links to another site would be
  // overwritten by the platform's own e-mail and password actions.
  return {
    type: 'account',
    props: {
      id: person.id,
      accountDeleted: false,
      profileID: person.profile_id,
      appTitle: app.title,
      firstName: first_name,
      lastName: last_name,
      email,
      image: picture && imageTemplate(picture),
      dateOfBirth: date_of_birth,
      phoneNumber: number,
      phoneNumberObj: number && phoneRecord(person, number),
      verifiedPhoneNumber: phone && phoneRecord(person, phone),
      addressLine1: address.street,
      addressLine2: address.street2,
      city: address.city,
      state: address.state,
      country: address.country,
      postalCode: address.postal_code,
      ...actionsOf(person, app),
      ...signInOf(),
    },
  };

  /** Those who sign in at another site change their e-mail address and password there. */
  function signInOf() {
    // A token without a session, or with one that has been removed, counts as a sign-in with the
    // platform's provider.
    const session = data.list<Session>('sessions').find(({ id }) => id === caller?.session);
    const provider = findProvider(data, session?.provider ?? platformProviderId);
    const { authproviderid: id, title, icon, color, account_url } = provider;
    const site = account_url && {
      handler: 'browser',
      style: 'internal',
      authProviderId: id,
      contentUrl: account_url,
    };
    // For the platform and phone providers the spread of `false` adds nothing, so the actions from
    // `actionsOf` stay. For another provider without an `account_url`, both actions are
    // overwritten with undefined, and the JSON then has neither.
    const isElsewhere = id !== platformProviderId && id !== phoneProviderId;
    return {
      loggedInAuthProvider: { id, title, icon, color },
      ...(isElsewhere && { updateEmailAction: site, updatePasswordAction: site }),
    };
  }

  function actionsOf(person: Person, app: App) {
    const feeds = '{origin}/feeds/api/v1';
    const profile = `${feeds}/profile/${app.id}`;
    // The profile, e-mail, password and phone actions share this base and its `updateUrl`. What
    // tells them apart for the receiver is the `tovid` of the settings that are sent.
    const action = {
      handler: 'appUser',
      command: 'updateSettings',
      authProviderId: platformProviderId,
      updateUrl: `${profile}/user`,
    };
    // One enabled phone provider of the app's organisation is enough. Without any,
    // `updatePhoneAction` is `false` rather than absent.
    const hasPhoneLogin = providersOf(data, app.org_key).some(
      ({ authproviderid, enable_login }) => authproviderid === phoneProviderId && enable_login,
    );
    return {
      updateProfileAction: {
        ...action,
        settings: [
          setting('profile', 'first_name', first_name, 'First Name'),
          setting('profile', 'last_name', last_name, 'Last Name'),
          setting('profile', 'profile_photo_id', picture, 'Profile Photo ID'),
          setting('profile', 'date_of_birth', date_of_birth, 'Date of Birth'),
          setting('profile', 'phone_number', number, 'Phone Number'),
          setting('profile', 'address_line_1', address.street, 'Address Line 1'),
          setting('profile', 'address_line_2', address.street2, 'Address Line 2'),
          setting('profile', 'city', address.city, 'City'),
          setting('profile', 'state', address.state, 'State'),
          setting('profile', 'country', address.country, 'Country'),
          setting('profile', 'postal_code', address.postal_code, 'Postal Code'),
        ],
      },
      updateEmailAction: {
        ...action,
        confirmEmailAccountVerificationCodeUrl: `${profile}/email-account-verification-code`,
        settings: [setting('appUser', 'email', person.email)],
      },
      updatePasswordAction: { ...action, settings: [setting('appUser', 'password')] },
      updatePhoneAction: hasPhoneLogin && {
        ...action,
        loginWithPhoneSupported: true,
        phoneVerifiable: true,
        confirmPhoneUrl: `${profile}/phone-verification-code`,
        unlinkPhoneUrl: `${profile}/phone-login`,
        settings: [setting('appUser', 'phone', number)],
      },
      deleteAccountAction: {
        handler: 'appUser',
        updateUrl: `${feeds}/${app.id}/delete-account`,
      },
    };
  }
}
