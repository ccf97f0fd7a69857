/*
 * Renders blocks from server-like data through `renderBlock`, and checks the tint colours behind
 * white text. The tests share one registry of block types, in which a second registration of a
 * type replaces the first. Each test therefore registers the component it needs before it renders.
 */
import { Fragment } from 'react';
import { Text } from 'react-native';

import { screen, show } from '#test';

import type { BlockData } from './BlockData';
import { generateTintColor } from './blockStyle';
import { registerBlock } from './blockTypes';
import { renderBlock } from './renderBlock';

test('shows the other blocks if one has an unknown type or fails to render', async () => {
  // React reports a render error to `console.error` even when a boundary catches it, so the
  // expected report is silenced here.
  const consoleError = jest.spyOn(console, 'error').mockImplementation(() => {});
  // The number 12 has no `trim`, so the second block throws while it renders.
  registerBlock('text', ({ content }) => <Text>{content.trim()}</Text>);
  const blocks = [
    { type: 'text', props: { content: 'first' } },
    { type: 'text', props: { content: 12 } },
    { type: 'video', props: {} },
    {},
    null,
    'text',
    { type: 'text', props: { content: 'last' } },
  ] as BlockData[];
  await show(
    <>
      {blocks.map((block, index) => (
        <Fragment key={index}>{renderBlock(block, block?.props)}</Fragment>
      ))}
    </>,
  );
  screen.getByText('first');
  screen.getByText('last');
  consoleError.mockRestore();
});

test('a field that is null counts as missing', async () => {
  registerBlock('icon', ({ size = 26 }) => <Text>{size}</Text>);
  await show(<>{renderBlock({ type: 'icon' }, { size: null })}</>);
  screen.getByText('26');
});

test('passes a value of the page to a block only if its type asks for it', async () => {
  const Icon = jest.fn(() => null);
  registerBlock('icon', Icon, 'appKey');
  const properties = { icon: 'give', appKey: 'CHURCH', authProviderId: 'ours', onDismiss() {} };
  await show(<>{renderBlock({ type: 'icon' }, properties)}</>);
  expect(Icon.mock.calls[0]).toEqual([{ icon: 'give', appKey: 'CHURCH' }, undefined]);
});

// For example, #ABCDEF is 171, 205, 239. The sum 615 exceeds 370, so each channel is multiplied by
// 0.6 and rounded: 103, 123, 143, or #677b8f. #FF2010 sums to only 303, but its weighted
// brightness of about 97 exceeds 93.
test.each([
  ['#FFFFFF', '#999999'],
  ['#ABCDEF', '#677b8f'],
  ['#FF2010', '#99130a'],
  ['#2255AA', '#2255aa'],
  ['#000000', '#000000'],
])('darkens %s to %s behind white text', (color, tint) =>
  expect(generateTintColor(color)).toBe(tint),
);
