/*
 * Checks the way from a loaded account to the settings that go back to the service. `save` lays
 * changes over the stored fields, has `changedFields` name the differences and passes both to
 * `toSettings`. The tests share the stored fields and settings, and each save works on copies.
 */
import { changedFields, readFields, toSettings } from './profileFields';

const account = {
  firstName: 'Ann',
  lastName: 'Lee',
  image: 'old photo',
  phoneNumber: '+12065550100',
  dateOfBirth: '1900-01-01T00:00:00-05:00',
  addressLine1: '1 Elm Street',
  city: 'Austin',
  state: 'TX',
  postalCode: '78701',
  country: 'US',
};
const stored = readFields(account);

/**
 * Without a second argument the value is undefined, as for the country below.
 */
const setting = (name: string, value?: string) => ({ tovid: `app_user_${name}`, value });
const settings = [
  setting('first_name', 'Ann'),
  setting('profile_photo_id', 'old'),
  setting('date_of_birth', account.dateOfBirth),
  setting('phone_number', account.phoneNumber),
  setting('city', 'Austin'),
  setting('country'),
  setting('favourite_hymn', '23'),
];

const save = (changes: Partial<typeof stored>) => {
  const fields = { ...stored, ...changes };
  return toSettings(settings, fields, changedFields(stored, fields));
};
const valuesOf = (list: typeof settings | ReturnType<typeof toSettings>) =>
  Object.fromEntries(list.map(({ tovid, value }) => [tovid.replace('app_user_', ''), value]));

test('what nobody has changed is no change, and goes back as it came', () => {
  const { phone } = stored;
  // Phones are compared by their digits and names without outer spaces, so neither added space
  // counts.
  expect(changedFields(stored, { ...stored, phone: `${phone} `, lastName: 'Lee ' })).toEqual([]);
  // The unchanged photo is left out, which `toEqual` treats like undefined. The country is written
  // even when unchanged, so its missing value becomes the default "US".
  expect(valuesOf(save({ city: 'Reno' }))).toEqual({
    ...valuesOf(settings),
    profile_photo_id: undefined,
    city: 'Reno',
    country: 'US',
  });
});

test('changed values are written as the service needs them', () => {
  const photo = { photoUrl: 'new photo', photoId: 'new' };
  const changes = { ...photo, birthday: '12/12/1999', phone: '(303) 555-0142' };
  const { date_of_birth, ...others } = valuesOf(save(changes));
  expect(others).toMatchObject({ profile_photo_id: 'new', phone_number: '3035550142' });
  // The offset depends on the time zone of the machine, so only its form is checked.
  expect(date_of_birth).toMatch(/^1999-12-12T00:00:00([+-]\d\d:\d\d|Z)$/);
  expect(valuesOf(save({ birthday: '' })).date_of_birth).toBe('');
});
