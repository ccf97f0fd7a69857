/*
 * Checks the limits of the size classes, and how the context reacts when the window changes or a
 * screen locks its layout. The limits are tested as plain numbers, the context through a small
 * component that prints its class and the shorter side of the window.
 */
import { Dimensions, Text } from 'react-native';

import { act, press, screen, show } from '#test';

import {
  GetSizeClassV2,
  SizeClass,
  SizeClassContextProvider,
  SizeClassV2,
  useSizeClass,
  WindowSizeMax,
  WindowSizeMin,
} from './SizeClass';

// A class is found by its largest width, so 319.5 is already above XXXS although XXS is said to
// begin at 320.
test.each([
  [-1, 'XXXS'],
  [319, 'XXXS'],
  [319.5, 'XXS'],
  [320, 'XXS'],
  [639, 'XS'],
  [640, 'S'],
  [1535, 'XL'],
  [1536, 'XXL'],
])('%d points are %s', (width, name) => expect(SizeClassV2[GetSizeClassV2(width)]).toBe(name));

test('each class begins where the one before ends', () => {
  // A numeric enum also maps its numbers back to names. The filter drops these names, which aren't
  // numbers, and the 0 of XXXS, which has no class before it. For example, Medium begins at 836,
  // and 835 leads back to Small.
  const starts = Object.values(WindowSizeMin).filter(min => Number(min) > 0) as number[];
  const before = ['Small', 'Medium', 'XXXS', 'XXS', 'XS', 'S', 'M', 'L', 'XL'];
  expect(starts.map(min => WindowSizeMax[min - 1])).toEqual(before);
});

function Layout() {
  // The provider only carries the lock. The component has to prefer it to `sizeClass` itself.
  const { sizeClass, smallestWindowWidth, lockedSizeClass, setLockedSizeClass } = useSizeClass();
  return (
    <>
      <Text>{`${lockedSizeClass ?? sizeClass} ${smallestWindowWidth}`}</Text>
      <Text onPress={() => setLockedSizeClass(SizeClass.Small)}>lock</Text>
      <Text onPress={() => setLockedSizeClass()}>unlock</Text>
    </>
  );
}

const resize = (width: number, height: number) => act(async () => resizeWindow(width, height));

function resizeWindow(width: number, height: number) {
  const window = { width, height, scale: 1, fontScale: 1 };
  if (!globalThis.document) return Dimensions.set({ window, screen: window });
  const root = globalThis.document.documentElement;
  // Without `configurable`, the second resize would throw, as the property could not be defined
  // again.
  Object.defineProperty(root, 'clientWidth', { configurable: true, value: width });
  Object.defineProperty(root, 'clientHeight', { configurable: true, value: height });
  globalThis.dispatchEvent(new Event('resize'));
}

test('a screen follows the window unless it has locked its layout', async () => {
  await resize(835, 1201);
  await show(
    <SizeClassContextProvider>
      <Layout />
    </SizeClassContextProvider>,
  );
  screen.getByText('small 835');
  // Turning the window changes its class, as 1201 is the first large width, but not its shorter
  // side.
  await resize(1201, 835);
  screen.getByText('large 835');
  await press(screen.getByText('lock'));
  screen.getByText('small 835');
  // The lock outlasts a resize and holds back the class alone: the shorter side still follows.
  // Unlocking shows the class of the current width, and 1200 is the last medium one.
  await resize(1200, 900);
  screen.getByText('small 900');
  await press(screen.getByText('unlock'));
  screen.getByText('medium 900');
});
