/*
 * Checks that the phone dialog neither loses the digits nor sends anything when the stored region
 * code is unknown. The action has a URL and a setting, so an empty list of requests means that the
 * form stopped the submission.
 */
import { press, screen, show } from '#test';

import { network } from '#test/fakeNetwork';

import { ChangePhoneNumberModal } from './ChangePhoneNumberModal';

test('a number from an unknown country keeps its digits until the user has chosen one', async () => {
  const country = { region_code: 'XX', calling_code: '+999' };
  await show(
    <ChangePhoneNumberModal
      isVisible
      onClose={() => {}}
      account={{ phoneNumberObj: { significant: '12345678901', country } }}
      action={{ updateUrl: 'http://localhost:4000/user', settings: [{ tovid: 'app_user_phone' }] }}
    />,
  );
  screen.getByDisplayValue('12345678901');
  await press(screen.getByRole('button', { name: 'Continue' }));
  await screen.findByText('Please select a country.');
  expect(network.sent).toEqual([]);
});
