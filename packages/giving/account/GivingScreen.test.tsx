/*
 * Renders the whole account page with partly incomplete records and expects the usable ones to
 * remain: one gift of three and one schedule of two.
 */
import { screen, show } from '#test';

import { network } from '#test/fakeNetwork';
import { fakeToken } from '#test/fakeToken';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';

import { GivingScreen } from './GivingScreen';

const gift = { id: 'piano', auth_date: '2026-12-24T12:00:00Z' };
const schedule = {
  id: 'weekly',
  amount: 4000,
  currency: 'USD',
  recurrence_rule: 'RRULE:FREQ=WEEKLY',
  next_process_at: '2027-01-08T12:00:00Z',
  designations: [],
};

test('an incomplete record of a gift does not take away the page', async () => {
  const lists = {
    donations: [{ id: 'without date' }, gift, { ...gift, id: 'roof', total_amount: { value: 5 } }],
    'recurring-donations': [{ ...schedule, id: 'broken', currency: undefined }, schedule],
    instruments: [],
  };
  // Each request gets this same answer, so it holds the lists for all the sections.
  network.answer = () => ({ body: { _embedded: lists } });
  // AccountPage shows its sections to signed-in donors, so the token must still be valid: it
  // expires in an hour, counted in seconds.
  const user = fakeToken({ exp: Date.now() / 1000 + 3600, sub: 'evelyn' });
  const tokens = { ...defaultShellData.tokens, user };
  await show(
    <ShellContextProvider shellData={{ ...defaultShellData, tokens }}>
      <GivingScreen />
    </ShellContextProvider>,
  );
  // Waits until the gifts are there, so the next line can look at once.
  expect(await screen.findAllByText('No valuation')).toHaveLength(1);
  expect(screen.getAllByTestId('gift')).toHaveLength(1);
  expect(await screen.findAllByTestId('scheduled-gift')).toHaveLength(1);
});
