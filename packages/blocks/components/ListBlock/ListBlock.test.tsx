/*
 * Renders `ListBlock` in a fake page and checks its texts, the actions that a press dispatches and
 * the size of the picture that is requested. A mock records the address of each rendered picture,
 * and `actions` collects what was dispatched. Both arrays are shared by the tests, so they are
 * emptied before each one.
 */
import { press, screen, show } from '#test';

import { actions, FakePage, Replaced } from '#test/fakePage';

import type { TileItem } from '~/kit/tiles/TileItem';

import { ListBlock } from './ListBlock';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables like this one
 * because their names begin with `mock`.
 */
const mockRequests: string[] = [];
jest.mock('~/kit/images/Picture', () => ({
  Picture({ source }: { source: { uri: string } }) {
    mockRequests.push(source.uri);
    return null;
  },
}));
beforeEach(() => {
  mockRequests.length = 0;
  actions.length = 0;
});

const openUrl = (url: string) => ({ handler: 'browser', url });
const sermon = (title: string): TileItem => ({
  title,
  image: `${title}?{width}x{height}`,
  action: openUrl(title),
});

test.each(['rows', 'grid'] as const)('%s dispatch actions, and end with more', async style => {
  // Both lists share this frozen array, so adding `more` to it instead of to a copy would throw.
  const data = Object.freeze([sermon('Faith'), { title: 'Notice' }]) as TileItem[];
  const more = { title: 'More', action: openUrl('all') };
  await show(
    <FakePage>
      <ListBlock listStyle={style} data={data} more={more} />
      <ListBlock listStyle={style} data={data} more={more} />
    </FakePage>,
  );
  expect(screen.getAllByText('More')).toHaveLength(2);
  for (const title of ['Faith', 'Notice', 'More']) await press(screen.getAllByText(title)[1]);
  // "Notice" has no action, so pressing it adds nothing here.
  expect(actions).toEqual([sermon('Faith').action, more.action]);
  expect(screen.queryByRole('button', { name: 'Notice' })).toBeNull();
});

test('a list that replaces another one uses its own image size and actions', async () => {
  const item = { ...sermon('Hope'), image: '{width}x{height}' };
  const list = <ListBlock listStyle="grid" itemStyle="wide" data={[item]} />;
  const elsewhere = { ...item, action: openUrl('elsewhere') };
  await show(
    <Replaced
      by={[
        <FakePage>{list}</FakePage>,
        <FakePage>
          <ListBlock listStyle="grid" itemStyle="tall" data={[elsewhere]} />
        </FakePage>,
        <FakePage width={1024}>{list}</FakePage>,
      ]}
    />,
  );
  const lastAspectRatio = () => {
    // The item's image consists of just the two placeholders, so the requested address is two
    // numbers with an "x" between them.
    const [width, height] = mockRequests.at(-1)!.split('x').map(Number);
    return width / height;
  };
  expect(lastAspectRatio()).toBeCloseTo(1.78, 1);
  await press(screen.getByText('Next'));
  expect(lastAspectRatio()).toBeCloseTo(0.56, 1);
  await press(screen.getByText('Hope'));
  await press(screen.getByText('Next'));
  expect(lastAspectRatio()).toBeCloseTo(1.78, 1);
  await press(screen.getByText('Hope'));
  expect(actions).toEqual([elsewhere.action, item.action]);
});
