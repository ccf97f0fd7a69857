/*
 * Checks the carousel's dots through their opacity: 1 for the current card, 0.5 for the others.
 */
import { fireEvent } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';

import { screen, show } from '#test';

import { KitCarousel } from './KitCarousel';

/**
 * The dots sit inside an `aria-hidden` parent, so the query must include hidden elements.
 */
const dots = () =>
  screen
    .queryAllByTestId('dot', { includeHiddenElements: true })
    .map(dot => StyleSheet.flatten(dot.props.style).opacity);

test('highlights the dot of the nearest card', async () => {
  await show(
    <KitCarousel cardWidth={300}>
      <Text>K7Q</Text>
      <Text>B2M</Text>
      <Text>X4T</Text>
    </KitCarousel>,
  );
  expect(dots()).toEqual([1, 0.5, 0.5]);
  const [cards] = screen.container.queryAll(view => view.props.onScroll);
  // Both offsets lie near a halfway point: 420 / 300 = 1.4 rounds to card 1, and 480 / 300 = 1.6
  // to card 2.
  for (const [x, bright] of [
    [420, [0.5, 1, 0.5]],
    [480, [0.5, 0.5, 1]],
  ]) {
    await fireEvent.scroll(cards, {
      nativeEvent: { contentOffset: { x, y: 0 } },
    });
    expect(dots()).toEqual(bright);
  }
});

test('shows no dots for a single card', async () => {
  await show(
    <KitCarousel cardWidth={300}>
      <Text>K7Q</Text>
    </KitCarousel>,
  );
  expect(dots()).toEqual([]);
});
