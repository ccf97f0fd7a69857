/*
 * Drives the native list with made-up layout events. The list decides whether to follow when the
 * newest key changes, and scrolls at the next change of the content height.
 */
import { fireEvent } from '@testing-library/react-native';
import { FlatList, Text } from 'react-native';

import { screen, show } from '#test';

import { MessageList } from './MessageList';

test('a thread follows a new reply only while the user is at its end', async () => {
  const scrollToEnd = jest.spyOn(FlatList.prototype, 'scrollToEnd').mockImplementation();
  const thread = (messages: string[]) => (
    <MessageList
      startsAtTop
      followsNew
      label="Thread"
      messages={messages}
      keyOf={text => text}
      renderMessage={text => <Text>{text}</Text>}
    />
  );
  await show(thread(['Amen']));
  const list = screen.getByLabelText('Thread');
  const fire = (event: string, ...details: unknown[]) => fireEvent(list, event, ...details);
  await fire('layout', { nativeEvent: { layout: { width: 300, height: 400 } } });
  await fire('contentSizeChange', 300, 400);
  expect(scrollToEnd).not.toHaveBeenCalled();

  // The content and the view are both 400 high, so the distance to the end is 0, below the limit
  // of 50.
  await screen.rerender(thread(['He is home!', 'Amen']));
  await fire('contentSizeChange', 300, 600);
  expect(scrollToEnd).toHaveBeenCalledTimes(1);

  // the user has scrolled back
  await screen.rerender(thread(['Hallelujah', 'He is home!', 'Amen']));
  // The mocked scroll left the offset at 0, so the distance was 600 - 400 - 0 = 200.
  await fire('contentSizeChange', 300, 800);
  expect(scrollToEnd).toHaveBeenCalledTimes(1);
});
