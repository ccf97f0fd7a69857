/*
 * Builds three sample feeds for the account page, one for each kind of login. Each has a single
 * block of the type "account", and they differ in which actions its properties contain and whether
 * those save through the "appUser" handler or open a website. Shared constants keep the shown
 * values and the values inside the actions equal.
 */
import type { BlockPageFeed } from '~/blocks/BlockData';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { parseImageUrl, createImageUrl } from '~/kit/utilities/images';

import { setting, webPage } from '../parts';

/**
 * Read once, when the module loads, so the addresses below keep the environment of that moment.
 */
const { feedsService } = getEnvironment();

/**
 * Used both as properties of the block and as values of the settings, so a name changed here
 * changes in both places.
 */
const person = { firstName: 'Evelyn', lastName: 'Hart', email: 'evelyn@people.example' };

const emptyProviderId = '00000000-0000-0000-0000-000000000000';

/**
 * Takes any object, so the compiler doesn't notice a misspelt property of the block.
 */
const page = (props: object): BlockPageFeed => ({
  title: '',
  blocks: [{ type: 'account', props }],
});

/**
 * The app key becomes part of the path: "CHURCH" gives `/profile/CHURCH/user` below the feeds
 * service.
 */
const profileUrl = (appKey: string) => `${feedsService}/profile/${appKey}/user`;

/**
 * Only the first feed uses these, once as properties and once as settings: the city becomes the
 * setting `app_user_city` with the label "City" and the value "Springfield". The date of birth
 * carries an offset, so in UTC it is 23:00 on 11 December; code that shows it in UTC gets the day
 * before.
 */
const details = {
  dateOfBirth: '1999-12-12T00:00:00+01:00',
  phoneNumber: '123123123',
  addressLine1: '12 Harbour Street',
  addressLine2: '12 Harbour Street',
  city: 'Springfield',
  state: 'AL',
  country: 'US',
  postalCode: '10005',
};

/**
 * The common part of changing the email and the password. Each action adds the one setting it
 * changes, and the email action also an address for its verification code.
 */
const updateSettings = {
  handler: 'appUser',
  updateUrl: profileUrl('CHURCH'),
  command: 'updateSettings',
  authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
};

/** For a user with the platform's own account, who can change everything. */
export const accountPageData = page({
  id: '6b1f3c0e-8a52-4d8e-9a57-0f5f0a7a4c21',
  accountDeleted: false,
  profileID: '5f3c9e2b7d1a4e6f8b0c2d4e',
  ...person,
  ...details,
  image: parseImageUrl(createImageUrl('evelyn-hart'), 100, 100),
  appTitle: 'Harbour Church Trial',
  loggedInAuthProvider: { title: 'Facebook', icon: 'facebook', color: '#4373F8' },
  deleteAccountAction: {
    handler: 'appUser',
    updateUrl: `${feedsService}/CHURCH/delete-account`,
  },
  updateProfileAction: {
    handler: 'appUser',
    updateUrl: profileUrl('HARBOR'),
    authProviderId: emptyProviderId,
    settings: [
      ['first_name', 'First Name', person.firstName],
      ['last_name', 'Last Name', person.lastName],
      ['profile_photo_id', 'Profile Photo ID', 'evelyn-hart'],
      ['date_of_birth', 'Date of Birth', details.dateOfBirth],
      ['phone_number', 'Phone Number', details.phoneNumber],
      ['address_line_1', 'Address Line 1', details.addressLine1],
      ['address_line_2', 'Address Line 2', details.addressLine2],
      ['city', 'City', details.city],
      ['state', 'State', details.state],
      ['country', 'Country', details.country],
      ['postal_code', 'Postal Code', details.postalCode],
    ].map(([name, label, value]) => setting('profile', `app_user_${name}`, value, label)),
  },
  updateEmailAction: {
    ...updateSettings,
    confirmEmailAccountVerificationCodeUrl: `${feedsService}/profile/CHURCH/email-account-verification-code`,
    settings: [setting('appUser', 'app_user_email')],
  },
  updatePasswordAction: { ...updateSettings, settings: [setting('appUser', 'app_user_password')] },
});

/** For a user with a social account, who can't change anything here. */
export const socialAccountPageData = page({
  ...person,
  loggedInAuthProvider: { title: 'Facebook', icon: 'facebook', color: '#3B5998' },
});

/**
 * Serves as both the email and the password action of the last feed, so both open the same page.
 * The path is appended to `webPage` directly, so any separator must already be in it.
 */
const dashboard = {
  handler: 'browser',
  contentUrl: `${webPage}account/dashboard`,
  authProviderId: 'ab98af8c-4811-4e9f-bb81-a6fda1fcda2a',
  style: 'internal',
};

/** For a user with the account of another organisation, who changes the rest on its site. */
export const externalAccountPageData = page({
  ...person,
  updateAccountAction: {
    handler: 'appUser',
    updateUrl: profileUrl('CHURCH'),
    authProviderId: emptyProviderId,
    settings: [
      setting('appUser', 'app_user_first_name', person.firstName, 'First Name'),
      setting('appUser', 'app_user_last_name', person.lastName, 'Last Name'),
    ],
  },
  updateEmailAction: dashboard,
  updatePasswordAction: dashboard,
});
