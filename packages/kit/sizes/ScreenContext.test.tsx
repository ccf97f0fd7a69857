/*
 * Checks the margins for given widths, and how `ScreenContextProvider` passes measures on to its
 * children. `Measures` prints what it gets from the context, and `giveSize` stands for the layout
 * event of the view, so each text shows the state after the latest size.
 */
import { Dimensions, Text, View } from 'react-native';

import { giveSize, screen, show } from '#test';

import { calculateSpacing, ScreenContextProvider, useScreenContext } from './ScreenContext';

// From 960 points the margin is half of what the content leaves. At 960 the content gets 960 - 380
// = 580, so 190 remain on each side; from 1180 it stays at 800, so 1200 leaves 200. NaN fails
// every comparison and ends as 0.
test.each([
  [639, 18],
  [640, 24],
  [767, 24],
  [768, 48],
  [959, 48],
  [960, 190],
  [1180, 190],
  [1200, 200],
  [1440, 320],
  [NaN, 0],
])('a screen %i points wide has margins of %i', (width, margin) =>
  expect(calculateSpacing(width)).toBe(margin),
);

function Measures({ spacing }: { spacing?: string }) {
  const context = useScreenContext({ fixedSpacingType: spacing });
  const { viewPortWidth, viewPortHeight, edgeSpacing, interItemSpacing } = context;
  return (
    <Text>
      {`${spacing}: ${viewPortWidth}x${viewPortHeight}, ${edgeSpacing} and ${interItemSpacing}`}
    </Text>
  );
}

const windowHeight = Dimensions.get('window').height;

test('renders its children once it is measured, and keeps them while it is hidden', async () => {
  await show(
    <ScreenContextProvider style={[{ flex: 1 }]}>
      {[undefined, 'none', 'medium', 'huge'].map(spacing => (
        <Measures key={`${spacing}`} spacing={spacing} />
      ))}
    </ScreenContextProvider>,
  );
  expect(screen.queryByText(/undefined/)).toBeNull();

  await giveSize(375, 600);
  screen.getByText('undefined: 375x600, 18 and 18');
  screen.getByText('none: 375x600, 0 and 0');
  screen.getByText('medium: 375x600, 12 and 12');
  // An unknown name counts as 0, while no name at all keeps the measured spacings.
  screen.getByText('huge: 375x600, 0 and 0');

  // The gap between items grows from 18 to 24 just above 375 points. The size 0 that follows is
  // ignored, so the children keep these values.
  await giveSize(376, 600);
  await giveSize(0, 0);
  screen.getByText('undefined: 376x600, 18 and 24');
});

test('renders immediately with initialState, and uses the height of the window without flex', async () => {
  const known = {
    viewPortWidth: 800,
    viewPortHeight: 300,
    smallestViewPortWidth: 300,
    edgeSpacing: 48,
    interItemSpacing: 24,
  };
  await show(
    <View>
      <ScreenContextProvider initialState={known}>
        <Measures />
      </ScreenContextProvider>
    </View>,
  );
  // The initial height of 300 is used as it is. After the first measurement the window's height
  // replaces it, not the 200 of the view, because the style has no `flex`.
  screen.getByText('undefined: 800x300, 48 and 24');
  await giveSize(640, 200);
  screen.getByText(`undefined: 640x${windowHeight}, 24 and 24`);
});
