/*
 * Checks the icons, labels and titles of `LeftNavButton` on the host that the tests run on.
 */
import { press, screen, show } from '#test';

import { hostPlatform } from '../host';
import { LeftNavButton, LeftNavType } from './LeftNavButton';

const alphabet = 'abcdefghijklmnopqrstuvwxyz';

test('has an icon to go back or to close, and on Android a title', async () => {
  const onPress = jest.fn();
  await show(
    <>
      <LeftNavButton title={alphabet} onPress={onPress} />
      <LeftNavButton type={LeftNavType.Dismiss} title={alphabet.slice(0, 23)} />
    </>,
  );
  await press(screen.getByLabelText('Back'));
  expect(onPress).toHaveBeenCalledTimes(1);

  // The list for Android is empty because both buttons have the same icon there, and
  // `getByLabelText` throws on two matches. They are counted below instead.
  const icons = { ios: ['back-ios', 'close'], web: ['bar-back-android', 'close'], android: [] };
  for (const icon of icons[hostPlatform]) screen.getByLabelText(icon);
  const titles = screen.queryAllByText(/^abc/).length;
  expect(titles).toBe(hostPlatform === 'android' ? 2 : 0);
  if (hostPlatform === 'android') {
    // 26 letters are cut after the 23rd, "w". Exactly 23 letters stay as they are.
    screen.getByText('abcdefghijklmnopqrstuvw...');
    screen.getByText('abcdefghijklmnopqrstuvw');
    expect(screen.getAllByLabelText('bar-back-android')).toHaveLength(2);
  }
});
