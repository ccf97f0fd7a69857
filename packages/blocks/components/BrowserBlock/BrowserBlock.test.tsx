/*
 * Runs `BrowserBlock` in a fake page and plays the part of the web page inside it, on both native
 * and web. `open` renders the block, `sendMessage` delivers a message in the platform's own form,
 * and the tests then look at the dispatched actions or at `blockHeight`. The mocked web view and
 * `dispatchAction` are shared by the tests.
 */
import { useContext } from 'react';
import { StyleSheet } from 'react-native';

import { act, screen, show } from '#test';

import { hostPlatform } from '~/kit/host';
import { ScreenContext } from '~/kit/sizes/ScreenContext';

import { BlockPageContext } from '../../page/BlockPageContext';
import { BrowserBlock } from './BrowserBlock';

/**
 * Jest moves `jest.mock` above this line and lets its factory use only outside variables whose
 * names start with "mock". The arrow function around the call delays reading this one until a web
 * view renders.
 */
const mockWebView = jest.fn((_: any) => null);
jest.mock('react-native-webview', () => ({ WebView: (props: any) => mockWebView(props) }));

const dispatchAction = jest.fn(async () => {});

// Without this, calls from an earlier test would count in the next one.
beforeEach(() => dispatchAction.mockClear());

type Props = Parameters<typeof BrowserBlock>[0];

function Page(props: Props) {
  // Only the dispatcher and the visible height differ from the context defaults. With a height of
  // 800, "50%" becomes 400.
  const page = { ...useContext(BlockPageContext), dispatchAction };
  const size = { ...useContext(ScreenContext), viewPortHeight: 800 };
  return (
    <BlockPageContext value={page}>
      <ScreenContext value={size}>
        <BrowserBlock url="https://church.test/wall" {...props} />
      </ScreenContext>
    </BlockPageContext>
  );
}

/** Renders the block, and waits until its web page has loaded. */
async function open(props: Props) {
  await show(<Page {...props} />);
  // The timer fires after promises that are already resolved have run their callbacks, and `act`
  // applies the state updates they cause.
  await act(() => new Promise(resolve => setTimeout(resolve)));
}

/** Sends a message from the web page, in the way of each platform. */
const sendMessage = (message: unknown, origin = 'https://church.test') =>
  act(async () => {
    // A native web view passes on a JSON string with the page's URL, whereas a browser delivers
    // the value itself with an origin and the sending window.
    if (hostPlatform !== 'web') {
      const nativeEvent = { data: JSON.stringify(message), url: `${origin}/any` };
      return mockWebView.mock.lastCall![0].onMessage({ nativeEvent });
    }
    const source = document.querySelector('iframe')!.contentWindow;
    window.dispatchEvent(new MessageEvent('message', { data: message, origin, source }));
  });

function blockHeight() {
  if (hostPlatform === 'web')
    return parseFloat(document.querySelector('iframe')!.parentElement!.parentElement!.style.height);
  // Takes the first numeric height in the tree, which skips percentages such as the inner view's
  // '100%'.
  const heights = screen.container
    .queryAll(view => view.props.style)
    .map(view => StyleSheet.flatten(view.props.style).height);
  return heights.find(Number.isFinite);
}

const action = { handler: 'chat' };
const request = { type: 'dispatchAction', action };

// The first origin passes because it matches the block's own `url`, the second because of the
// platform's host check. An origin includes the scheme, so http doesn't match https. Browsers
// write "null" for a page whose origin is opaque.
test.each([
  ['its own site', 'https://church.test', true],
  ['the platform', 'http://localhost:4000', true],
  ['another site', 'https://phish.test', false],
  ['its own site without https', 'http://church.test', false],
  ['an unknown site', 'null', false],
])('lets a page on %s dispatch actions: %s', async (_, origin, mayAct) => {
  await open({ actionDispatch: true });
  await sendMessage(request, origin);
  expect(dispatchAction.mock.calls).toEqual(mayAct ? [[action]] : []);
});

test('ignores actions and heights that the block doesn’t allow', async () => {
  await open({});
  await sendMessage(request);
  await sendMessage({ type: 'fitContentHeight', height: 300 });
  expect(dispatchAction).not.toHaveBeenCalled();
  // The height stays at the default '100%' of 800.
  expect(blockHeight()).toBe(800);
});

// The sender is checked for actions only, so a height from another site counts. The later ones are
// a string, a negative number, null and a message that is itself a string; each is ignored, which
// leaves 300.
test('takes the height that the page sends, also after it has opened another site', async () => {
  await open({ fitContent: true, height: '50%' });
  expect(blockHeight()).toBe(400);
  await sendMessage({ type: 'fitContentHeight', height: 300 }, 'https://elsewhere.test');
  for (const height of ['500', -5, null]) await sendMessage({ type: 'fitContentHeight', height });
  await sendMessage('{"type":"fitContentHeight","height":500}');
  expect(blockHeight()).toBe(300);
});

if (hostPlatform === 'web') {
  test('ignores messages of other windows, and opens no script URL', async () => {
    await open({ actionDispatch: true, url: 'javascript:alert(1)' });
    expect(document.querySelector('iframe')!.hasAttribute('src')).toBe(false);
    // This origin may dispatch actions, so only the wrong source window can be the reason that the
    // message is ignored.
    const origin = 'http://localhost:4000';
    window.dispatchEvent(new MessageEvent('message', { data: request, origin, source: window }));
    expect(dispatchAction).not.toHaveBeenCalled();
  });
} else {
  test('prefers the URL in the web view props, and ignores messages that aren’t JSON', async () => {
    await open({ webViewProps: { source: { uri: 'https://other.test' } }, actionDispatch: true });
    const { source, onMessage } = mockWebView.mock.lastCall![0];
    expect(source).toEqual({ uri: 'https://other.test' });
    onMessage({ nativeEvent: { data: 'hello', url: 'https://other.test' } });
    await sendMessage(request, 'https://other.test');
    // The single call comes from the second message; the first must be dropped without throwing.
    expect(dispatchAction).toHaveBeenCalledTimes(1);
  });
}
