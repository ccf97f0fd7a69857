import { noonOf, toNumericDay } from '~/kit/dates';
import { digitsOf } from '~/kit/fields/textChanges';
import { formatPhoneNumber } from '~/kit/utilities/formatPhoneNumber';
import type { PostalAddress } from '~/places/PostalAddress';

import type { AccountBlockProps, AccountSetting } from './AccountBlockProps';

/** What people change in the form of their account. */
export interface ProfileFields extends PostalAddress {
  firstName: string;
  lastName: string;
  /** As in "12/31/1990". */
  birthday: string;
  phone: string;
  /** URL template. */
  photoUrl: string;
  /** Only of a photo that was uploaded here. */
  photoId?: string;
}

const defaultCountry = 'US';

/** The fields as the service has them. */
export const readFields = (account: AccountBlockProps): ProfileFields => ({
  firstName: account.firstName ?? '',
  lastName: account.lastName ?? '',
  birthday: account.dateOfBirth ? toNumericDay(account.dateOfBirth) : '',
  phone: formatPhoneNumber(account.phoneNumber ?? ''),
  photoUrl: account.image ?? '',
  street: account.addressLine1 ?? '',
  street2: account.addressLine2 ?? '',
  city: account.city ?? '',
  state: account.state ?? '',
  postal_code: account.postalCode ?? '',
  country: account.country || defaultCountry,
});

const isSame: {
  [Name in keyof ProfileFields]?: (one: ProfileFields[Name], other: ProfileFields[Name]) => boolean;
} = {
  firstName: (one, other) => one.trim() === other.trim(),
  lastName: (one, other) => one.trim() === other.trim(),
  phone: (one, other) => digitsOf(one) === digitsOf(other),
  photoId: () => true, // the address of the photo tells
};

/** The names of the fields that differ. */
export const changedFields = (before: ProfileFields, now: ProfileFields) =>
  (Object.keys({ ...before, ...now }) as (keyof ProfileFields)[]).filter(name => {
    const compare = (isSame[name] ?? Object.is) as (one: unknown, other: unknown) => boolean;
    return !compare(before[name], now[name]);
  });

/** Whether there is something to save. The service takes no account without names. */
export const canBeSaved = (before: ProfileFields, now: ProfileFields) =>
  Boolean(now.firstName.trim() && now.lastName.trim()) && changedFields(before, now).length > 0;

/** Midnight on this device, such as "1999-12-12T00:00:00+01:00". */
const toMidnight = (day: string) => day && noonOf(day).startOf('day').locale('en').format();

/** How each field is written. The keys belong to the service. */
const writers: Record<
  string,
  [name: keyof ProfileFields, write?: (fields: ProfileFields) => unknown]
> = {
  app_user_first_name: ['firstName'],
  app_user_last_name: ['lastName'],
  app_user_profile_photo_id: ['photoUrl', fields => fields.photoId],
  app_user_date_of_birth: ['birthday', fields => toMidnight(fields.birthday)],
  app_user_phone_number: ['phone', fields => digitsOf(fields.phone)],
  app_user_address_line_1: ['street'],
  app_user_address_line_2: ['street2'],
  app_user_city: ['city'],
  app_user_state: ['state'],
  app_user_country: ['country'],
  app_user_postal_code: ['postal_code'],
};

/**
 * The settings with the new values. Those that nobody has changed go back as they came: a birthday that
 * is written again in another time zone would move by a day. An unchanged photo is left out.
 */
export function toSettings(
  settings: readonly AccountSetting[],
  fields: ProfileFields,
  changed: readonly (keyof ProfileFields)[],
): AccountSetting[] {
  return settings.flatMap(setting => {
    const writer = Object.hasOwn(writers, setting.tovid) ? writers[setting.tovid] : undefined;
    if (!writer) return [setting];
    const [name, write = () => fields[name]] = writer;
    // a profile without a country shows the default one
    if (changed.includes(name) || name === 'country') return [{ ...setting, value: write(fields) }];
    return name === 'photoUrl' ? [] : [setting];
  });
}
