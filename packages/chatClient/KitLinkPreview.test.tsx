/*
 * Renders link previews against a fake network and checks what goes out and what appears.
 * `network.answer` decides each response and `network.sent` keeps the requests, of which
 * `proxyRequests` picks those to the proxy. Previews are cached by address for as long as the
 * module lives, so each test uses addresses of its own.
 */
import { act, press, screen, show, waitFor } from '#test';

import { network } from '#test/fakeNetwork';

import { openAddress } from '~/kit/openAddress';

import { KitLinkPreview } from './KitLinkPreview';

jest.mock('~/kit/openAddress', () => ({ openAddress: jest.fn(async () => true) }));

const proxyRequests = () =>
  network.sent.filter(({ url }) => url.includes('/link-previews/get')).map(({ url }) => url);

test('tells the proxy only the first address of a message, and opens the page', async () => {
  network.answer = ({ url }) => {
    if (!url.includes('/link-previews/get')) return network.offline();
    const contents = '<meta property="og:title" content="Church picnic">';
    return { body: { contents, status: { content_type: 'text/html' } } };
  };
  const address = 'https://grace.org/picnic';
  const secret = 'My brother is ill';
  await show(<KitLinkPreview url={`${secret}. ${address}, and https://other.org`} />);
  await press(await screen.findByText('Church picnic'));

  expect(proxyRequests()).toHaveLength(1);
  expect(proxyRequests()[0]).toContain(`?url=${encodeURIComponent(address)}`);
  // Looks through everything that was sent, not just the requests to the proxy: neither the words
  // around the link nor the second link may leave the device.
  expect(JSON.stringify(network.sent)).not.toMatch(/brother|other\.org/);
  expect(openAddress).toHaveBeenCalledWith(address, { inNewTab: true });
});

test('tries a failed link again when another row shows it', async () => {
  const message = <KitLinkPreview url="https://slow.org" />;
  network.answer = () => ({ status: 503 });
  await show(message);
  await waitFor(() => expect(proxyRequests()).toHaveLength(1));
  // Lets the failed read finish and leave the cache. Otherwise the second row could get the same
  // rejected promise and send nothing.
  await act(async () => {});

  const contents = '<title>It works</title>';
  network.answer = () => ({ body: { contents, status: { content_type: 'text/html' } } });
  await show(message);
  await screen.findByText('It works');
});

test('shows nothing for a page that can’t be read, or without a complete address', async () => {
  network.answer = () => ({ status: 404 });
  await show(
    <>
      <KitLinkPreview url="https://gone.org" />
      <KitLinkPreview url="grace.org" />
    </>,
  );
  // One request for two previews: `grace.org` has no scheme, so nothing is asked about it.
  await waitFor(() => expect(proxyRequests()).toHaveLength(1));
  await act(async () => {});
  expect(screen.queryByRole('link')).toBeNull();
});
