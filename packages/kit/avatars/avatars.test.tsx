/*
 * Checks what avatars and icons fall back to without a usable picture: initials, a person icon, a
 * calendar page or nothing. Both image components are mocked, so no image is loaded and the tests
 * decide when one fails.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';

import { press, screen, show } from '#test';

import { KitAppIcon } from './KitAppIcon';
import { KitAvatar } from './KitAvatar';
import { KitEventIcon } from './KitEventIcon';

/** Shows the picture's URL as text. Pressing it simulates a failed load. */
function MockImage({ source, onError }: { source: string; onError?(): void }) {
  return <Text onPress={onError}>{`picture ${source}`}</Text>;
}
// Jest moves `jest.mock` calls above the imports and lets a factory use an outer name only if it
// starts with `mock`, in any case, hence `MockImage`.
jest.mock('expo-image', () => ({ Image: (props: any) => <MockImage {...props} /> }));
jest.mock('../images/Picture', () => ({ Picture: (props: any) => <MockImage {...props} /> }));

// The first row expects the first and last word to count: `anna maria van dyk` gives A and D, in
// capitals. Given initials stay as they are, here in lower case.
test.each([
  ['a first and a last name', { nickname: 'anna maria van dyk' }, 'AD'],
  ['a single name', { nickname: 'Anna' }, 'A'],
  ['a symbol', { nickname: '+' }, '+'],
  ['an emoji, which has two code units', { nickname: '🕊 Dove' }, '🕊D'],
  ['given initials', { nickname: 'Anna', initials: 'xy' }, 'xy'],
])('without a photo, shows the initials for %s', async (_, person, letters) => {
  await show(<KitAvatar size={40} {...person} />);
  screen.getByText(letters);
  expect(screen.queryByLabelText('person')).toBeNull();
});

test('shows an icon when the photo fails to load, and still tries the next photo', async () => {
  function Person() {
    const [photo, setPhoto] = useState('first');
    return (
      <>
        <KitAvatar size={40} imageUrl={photo} />
        <Text onPress={() => setPhoto('second')}>other photo</Text>
      </>
    );
  }
  await show(<Person />);
  await press(screen.getByText('picture first'));
  screen.getByLabelText('person');
  // The same avatar stays mounted and gets a new URL, so the failure of `first` must not be held
  // against `second`.
  await press(screen.getByText('other photo'));
  screen.getByText('picture second');
});

test('shows the date of an event that has no picture', async () => {
  // 04:00 UTC on 6 March is 21:00 on 5 March in Denver, so the expected day 5 depends on the
  // event's time zone.
  const start_at = '2027-03-06T04:00:00Z';
  const timezone = 'America/Denver';
  await show(
    <>
      <KitEventIcon event={{ start_at, timezone, _embedded: { images: [{ id: 7 }] } }} />
      <KitEventIcon
        event={{ start_at, _embedded: { images: [{ id: 8, updated_at: '2027-01-01' }] } }}
      />
    </>,
  );
  screen.getByText('MAR');
  screen.getByText('5');
  screen.getByText(/picture .*image\.jpg\?id=8/);
});

test('renders nothing for an app without an icon', async () => {
  await show(
    <View testID="place">
      <KitAppIcon size={64} testID="icon" />
    </View>,
  );
  expect(screen.queryByTestId('icon')).toBeNull();
});
