/*
 * Checks the paddings of `getInsetStyle` and the scroll limits of `updateOnScrollTopBarStyle` with
 * tables of cases. Both are plain functions, so nothing is rendered.
 */
import type { NativeTopBarStyle } from '~/kit/ShellAction';

import { getInsetStyle } from './insets';
import { updateOnScrollTopBarStyle } from './topBarStyle';

const insets = { top: 47, bottom: 34, left: 5, right: 6 };
const sides = { paddingLeft: 5, paddingRight: 6 };
/**
 * The full paddings add inset and delta: 47 + 44 = 91 at the top and 34 + 49 = 83 at the bottom.
 * Each case overrides some of these fields.
 */
const page = { insets, deltas: { top: 44, bottom: 49 }, lastIndex: 2, isFilled: true };

test.each([
  ['the first block: top', 0, {}, { ...sides, paddingTop: 91 }],
  ['a block in the middle: only the sides', 1, {}, sides],
  ['the last block: bottom', 2, {}, { ...sides, paddingBottom: 83 }],
  ['the last block of a short page: only the sides', 2, { isFilled: false }, sides],
  ['a single block: both', 0, { lastIndex: 0 }, { ...sides, paddingTop: 91, paddingBottom: 83 }],
  ['a centred page: only the safe area', 0, { align: 'center' }, { ...sides, paddingTop: 47 }],
  ['below page buttons: no top', 0, { topBarStyle: 'hidden' }, { ...sides, paddingTop: 0 }],
  ['in a card: no bottom', 2, { presentationStyle: 'kitModal' }, { ...sides, paddingBottom: 0 }],
] as const)('padding of %s', (_, index, others, style) =>
  expect(getInsetStyle(index, { ...page, ...others })).toEqual(style),
);

const transparent = 'transparent';

// The offsets lie on both sides of each limit: the initial style is left above 15 and comes back
// below 5. An unknown current style counts as scrolled from 5 on.
test.each<[current: NativeTopBarStyle | undefined, y: number, NativeTopBarStyle | undefined]>([
  [transparent, 15, transparent],
  [transparent, 16, 'default'],
  ['default', 5, 'default'],
  ['default', 4, transparent],
  [undefined, 5, 'default'],
])('the top bar changes from %s, at the scroll offset %d, to %s', (current, y, style) => {
  const scroll: any = { nativeEvent: { contentOffset: { x: 0, y } } };
  expect(updateOnScrollTopBarStyle(scroll, transparent, 'default', current)).toBe(style);
  // A bar that is hidden at first gives undefined at every offset.
  expect(updateOnScrollTopBarStyle(scroll, 'hidden', 'default', current)).toBeUndefined();
});
