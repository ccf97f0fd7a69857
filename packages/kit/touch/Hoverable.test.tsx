/*
 * Plays a touch and then a mouse on one row, and checks `Hoverable` together with the timing in
 * `isHoverEnabled`. On phones `point` sends nothing, so the same steps must leave the row
 * unchanged.
 */
import { Platform, Text } from 'react-native';

import { act, screen, show } from '#test';

import { isHoverEnabled } from './hover';
import { Hoverable } from './Hoverable';

const isWeb = Platform.OS === 'web';

async function point(event: 'mousemove' | 'mouseover' | 'mouseout' | 'touchstart') {
  // The events must bubble, because the listeners that tell touch from mouse are on the document.
  if (isWeb) await act(async () => row().dispatchEvent(new Event(event, { bubbles: true })));
}
const row = () => screen.getByText(/^Row/) as unknown as HTMLElement;

test('reacts to a mouse, but not to the mouse events that browsers send after a touch', async () => {
  const onHoverIn = jest.fn();
  await show(
    <Hoverable onHoverIn={onHoverIn}>
      {isHovered => <Text>{isHovered ? 'Row under the mouse' : 'Row'}</Text>}
    </Hoverable>,
  );
  jest.useFakeTimers();

  await point('touchstart');
  // One millisecond short of the 1000 for which mouse events are ignored after a touch.
  jest.advanceTimersByTime(999);
  await point('mousemove');
  await point('mouseover');
  expect(isHoverEnabled()).toBe(false);
  expect(screen.queryByText('Row under the mouse')).toBeNull();

  jest.advanceTimersByTime(1);
  await point('mousemove');
  await point('mouseout');
  await point('mouseover');
  expect(isHoverEnabled()).toBe(isWeb);
  expect(Boolean(screen.queryByText('Row under the mouse'))).toBe(isWeb);
  expect(onHoverIn).toHaveBeenCalledTimes(isWeb ? 1 : 0);

  await point('mouseout');
  // A string matches the whole text, so this fails while the row still says "Row under the mouse".
  expect(screen.getByText('Row')).toBeTruthy();
  jest.useRealTimers();
});
