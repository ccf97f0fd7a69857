/*
 * Steps one event screen through three addresses, the second of which answers 404, with a fake
 * network and a spy in place of the analytics call.
 */
import { press, screen, show } from '#test';

import { network } from '#test/fakeNetwork';
import { Replaced } from '#test/fakePage';

import { ShellContextProvider } from '~/kit/ShellContext';
import { defaultShellData } from '~/kit/ShellData';
import { AnalyticsService } from '~/service/AnalyticsService';

import { EventScreen } from './EventScreen';

test('an address that fails replaces the event before it, and each one counts a view', async () => {
  const views = jest
    .spyOn(AnalyticsService, 'sendImpression')
    .mockResolvedValue(undefined as never);
  // Takes the last word of the path, "supper" from `/feeds/supper`. The fake answers and the
  // counted views both use it, so they can be compared.
  const title = (url: string) => /[a-z]+$/.exec(new URL(url).pathname)![0];
  network.answer = ({ url }) =>
    url.includes('gone') ? { status: 404 } : { body: { title: title(url) } };
  const urls = ['supper', 'gone', 'choir'].map(name => `http://localhost:4000/feeds/${name}`);
  const shellData = { ...defaultShellData, app: { ...defaultShellData.app, appKey: 'GRACE' } };
  // Equal keys let React keep one screen and change its address, which is the case under test.
  await show(
    <ShellContextProvider shellData={shellData}>
      <Replaced
        by={urls.map(url => (
          <EventScreen key="event" url={url} />
        ))}
      />
    </ShellContextProvider>,
  );
  await screen.findByText('supper');

  await press(screen.getByText('Next'));
  await screen.findByText('Error code 404');
  // The last event must not stay on the screen beside or instead of the error.
  expect(screen.queryByText('supper')).toBeNull();

  await press(screen.getByText('Next'));
  await screen.findByText('choir');
  // The failed address adds no view.
  expect(views.mock.calls.map(([{ url }]) => title(url))).toEqual(['supper', 'choir']);
});
