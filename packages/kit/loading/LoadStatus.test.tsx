/*
 * Runs `LoadStatus` with a real `useLoad` whose loader fails until the test switches `isOffline`
 * off.
 */
import { press, screen, show } from '#test';

import { KitText } from '../text/KitText';
import { LoadStatus } from './LoadStatus';
import { useLoad } from './useLoad';

test('shows an error with a retry, then gives way to the data', async () => {
  let isOffline = true;
  function Verse() {
    const load = useLoad(['verse'], async () => {
      if (isOffline) throw new Error('offline');
      return 'Jesus wept.';
    });
    return (
      <>
        <LoadStatus load={load} />
        <KitText>{load.data}</KitText>
      </>
    );
  }
  await show(<Verse />);
  // A plain `Error` leaves the failure with status 0, for which `LoadStatus` shows the code of a
  // gateway timeout.
  await screen.findByText(/504/);

  isOffline = false;
  await press(screen.getByText('Retry'));
  await screen.findByText('Jesus wept.');
  expect(screen.queryByText('Retry')).toBeNull();
});
