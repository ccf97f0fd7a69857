/*
 * Shows several blocks inside a `FakePage` and checks what they pass on: the action of a press,
 * the size in an image's URL and the size of an animation. The components for pictures and
 * animations are replaced by mocks that draw nothing and record what they get in shared arrays,
 * which are emptied before each test.
 */
import type { ReactElement } from 'react';
import { PixelRatio } from 'react-native';

import { press, screen, show } from '#test';

import { actions, FakePage } from '#test/fakePage';

import { ActionRowBlock } from './ActionRowBlock';
import { AvatarRowBlock } from './AvatarRowBlock';
import { CircleButtonRowBlock } from './CircleButtonRowBlock/CircleButtonRowBlock';
import { GivingBlock } from './GivingBlock';
import { IconRowBlock } from './IconRowBlock';
import { ImageBlock } from './ImageBlock';
import { LottieBlock } from './LottieBlock';

/**
 * Jest moves `jest.mock` above the other code and lets its factory use outer variables only if
 * their names begin with `mock`.
 */
const mockRequests: string[] = [];
jest.mock('~/kit/images/Picture', () => ({
  Picture({ source }: { source: { uri: string } }) {
    mockRequests.push(source.uri);
    return null;
  },
}));
const mockSizes: unknown[] = [];
jest.mock('~/kit/animation/Animation', () => ({
  // `void` drops the number that `push` returns, which would otherwise be the rendered result.
  Animation: ({ style }: { style: unknown }) => void mockSizes.push(style),
}));
beforeEach(() => {
  // Empties the arrays in place, since `actions` is an import and can't be assigned, and the
  // constants can't be either.
  actions.length = mockRequests.length = mockSizes.length = 0;
});

const action = { handler: 'blockPage', url: 'https://pages/prayers' };

test.each<[string, ReactElement]>([
  ['Prayers', <ActionRowBlock title="Prayers" action={action} />],
  ['My account', <AvatarRowBlock subtitle="My account" action={action} />],
  ['Create a gift', <GivingBlock action={action} />],
  ['Pray', <IconRowBlock title="Pray" action={action} />],
  ['Pray', <IconRowBlock title="Pray" touchableType="highlight" action={action} />],
  ['A lake', <ImageBlock title="A lake" imageUrl="https://images/1" action={action} />],
  ['Note', <CircleButtonRowBlock buttons={[{ title: 'Note', icon: 'edit', action }]} />],
])('a press on "%s" dispatches its action', async (name, block) => {
  await show(<FakePage>{block}</FakePage>);
  await press(screen.getByRole('button', { name: new RegExp(name) }));
  expect(actions).toEqual([action]);
});

// On the page of 900 points the image is 804 wide, which leaves 48 at either side, and 804 × 113 /
// 320 gives a height of 284.
test.each([
  ['about as wide as declared', 375, {}, [320, 113]],
  ['much wider', 900, {}, [804, 284]],
  ['with a fixed size', 900, { align: 'center', width: 100, height: 50 }, [100, 50]],
])('loads an image %s in one size only', async (_, width, image, size) => {
  await show(
    <FakePage width={width}>
      <ImageBlock imageUrl="{width}x{height}" {...image} />
    </FakePage>,
  );
  // The mocked picture records the URL with its placeholders filled in, so at a pixel ratio of 2
  // the first case expects "640x226". The sets ignore repeated renders with the same size.
  const pixels = size.map(points => Math.round(points * PixelRatio.get()));
  expect(new Set(mockRequests)).toEqual(new Set([pixels.join('x')]));
});

// The last height isn't a number in front of its percent sign, and must give 0 instead of `NaN`.
test.each([
  [undefined, 100],
  [60, 60],
  ['25%', 200],
  ['tall%', 0],
])('an animation of height %s is a square of %d points', async (height, size) => {
  await show(
    <FakePage>
      <LottieBlock height={height} />
    </FakePage>,
  );
  expect(mockSizes).toEqual([{ width: size, height: size }]);
});
