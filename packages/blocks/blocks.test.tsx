import { Fragment } from 'react';
import { Text } from 'react-native';

import { screen, show } from '#test';

import type { BlockData } from './BlockData';
import { generateTintColor } from './blockStyle';
import { registerBlock } from './blockTypes';
import { renderBlock } from './renderBlock';

test('a block that nobody knows or that can’t be drawn leaves the others as they are', async () => {
  const complaints = jest.spyOn(console, 'error').mockImplementation(() => {});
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
  complaints.mockRestore();
});

test('a block gets those of its page’s values that its type asks for', async () => {
  const drawn = jest.fn(() => null);
  registerBlock('icon', drawn, 'appKey');
  const properties = { icon: 'give', appKey: 'CHURCH', authProviderId: 'ours', onDismiss() {} };
  await show(<>{renderBlock({ type: 'icon' }, properties)}</>);
  expect(drawn.mock.calls[0]).toEqual([{ icon: 'give', appKey: 'CHURCH' }, undefined]);
});

test.each([
  ['#FFFFFF', '#999999'],
  ['#ABCDEF', '#677b8f'],
  ['#FF2010', '#99130a'],
  ['#2255AA', '#2255aa'],
  ['#000000', '#000000'],
])('white text is readable on what %s becomes', (color, tint) =>
  expect(generateTintColor(color)).toBe(tint),
);
