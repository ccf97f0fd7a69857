/*
 * Checks that the browser version of the list asks for older messages when the last reported
 * position of its start marker is in range.
 */
import { Text } from 'react-native';

import { show } from '#test';

import { MessageList } from './MessageList';

test('a fast scroll to the start loads older messages', async () => {
  let report: IntersectionObserverCallback;
  window.IntersectionObserver = class {
    constructor(callback: IntersectionObserverCallback) {
      report = callback;
    }
    observe() {}
    disconnect() {}
  } as unknown as typeof IntersectionObserver;
  const loadOlder = jest.fn();
  await show(
    <MessageList
      messages={['Amen']}
      keyOf={text => text}
      renderMessage={text => <Text>{text}</Text>}
      label="Chat"
      onEndReached={loadOlder}
    />,
  );
  // the browser sends both positions at once: before the scroll, and after it
  const positions = [{ isIntersecting: false }, { isIntersecting: true }];
  report!(positions as IntersectionObserverEntry[], {} as IntersectionObserver);
  expect(loadOlder).toHaveBeenCalledTimes(1);
});
