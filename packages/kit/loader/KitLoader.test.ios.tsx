/*
 * Pretends that the native view `KeldActivityIndicator` exists, and checks the colour and diameter
 * that `KitLoader` hands to it.
 */
import { UIManager } from 'react-native';

import { screen, show } from '#test';

import { KitColors } from '../tokens';
import { KitLoader, type KitLoaderProps } from './KitLoader';

const { N0, N300, N500, N900 } = KitColors;

beforeEach(() =>
  jest
    .spyOn(UIManager, 'hasViewManagerConfig')
    .mockImplementation(name => name === 'KeldActivityIndicator'),
);
afterEach(() => jest.restoreAllMocks());

// The rows fix the precedence: `color` wins over `black`, `black` over `white`, and `size` over
// `small`. A size of 0 counts as not given, so the diameter is 48.
test.each<[KitLoaderProps, string, number]>([
  [{}, N300, 48],
  [{ small: true, gray: true }, N500, 20],
  [{ small: true, size: 36, white: true, black: true }, N900, 36],
  [{ size: 0, white: true }, N0, 48],
  [{ color: 'tomato', black: true }, 'tomato', 48],
])("passes the colour and size for %j to the shell's spinner", async (props, color, size) => {
  await show(<KitLoader {...props} />);
  const [spinner] = screen.container.queryAll(view => view.type === 'KeldActivityIndicator');
  expect(spinner.props).toMatchObject({ color, style: { width: size, height: size } });
});
