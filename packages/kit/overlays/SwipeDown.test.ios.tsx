/*
 * Drags a `KitModalV2` sheet with a simulated pan gesture and counts how often it asks to be
 * closed.
 */
import { createGestureController } from 'react-native-gesture-handler/jest-utils';

import { act, show } from '#test';

import KitModalV2 from './KitModalV2';

// SwipeDown divides the velocity by 1000 before it calls `isSwipe`: 900 becomes 0.9, above the
// limit of 0.5, so 40 points are enough. With 100 it is 0.1, and 40 is not above 120.
test.each([
  ['far', { translationY: 200, velocityY: 0 }, {}, 1],
  ['fast', { translationY: 40, velocityY: 900 }, {}, 1],
  ['a little', { translationY: 40, velocityY: 100 }, {}, 0],
  ['up', { translationY: -200, velocityY: -900 }, {}, 0],
  ['with swipes disabled', { translationY: 200 }, { swipeEnabled: false }, 0],
  ['a card in the middle', { translationY: 200 }, { anchorBottom: false }, 0],
])('pulling a sheet: %s', async (_, way, properties, closings) => {
  const close = jest.fn();
  await show(<KitModalV2 isVisible anchorBottom onClose={close} {...properties} />);
  const finger = createGestureController('swipe-down');
  await act(async () => {
    finger.begin();
    finger.activate();
    finger.end(way);
  });
  expect(close).toHaveBeenCalledTimes(closings);
});
