import { press, screen, show } from '#test';

import { actions, FakePage, Replaced } from '#test/fakePage';

import type { TileItem } from '~/kit/tiles/TileItem';

import { ListBlock } from './ListBlock';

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

const leadingTo = (url: string) => ({ handler: 'browser', url });
const sermon = (title: string): TileItem => ({
  title,
  image: `${title}?{width}x{height}`,
  action: leadingTo(title),
});

test.each(['rows', 'grid'] as const)('%s lead where they say, and end with more', async style => {
  const data = Object.freeze([sermon('Faith'), { title: 'Notice' }]) as TileItem[];
  const more = { title: 'More', action: leadingTo('all') };
  await show(
    <FakePage>
      <ListBlock listStyle={style} data={data} more={more} />
      <ListBlock listStyle={style} data={data} more={more} />
    </FakePage>,
  );
  expect(screen.getAllByText('More')).toHaveLength(2);
  for (const title of ['Faith', 'Notice', 'More']) await press(screen.getAllByText(title)[1]);
  expect(actions).toEqual([sermon('Faith').action, more.action]);
  expect(screen.queryByRole('button', { name: 'Notice' })).toBeNull();
});

test('what takes the place of a list has its own shape and leads to its own pages', async () => {
  const item = { ...sermon('Hope'), image: '{width}x{height}' };
  const list = <ListBlock listStyle="grid" itemStyle="wide" data={[item]} />;
  const elsewhere = { ...item, action: leadingTo('elsewhere') };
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
  const ratioOfNewest = () => {
    const [width, height] = mockRequests.at(-1)!.split('x').map(Number);
    return width / height;
  };
  expect(ratioOfNewest()).toBeCloseTo(1.78, 1);
  await press(screen.getByText('Next'));
  expect(ratioOfNewest()).toBeCloseTo(0.56, 1);
  await press(screen.getByText('Hope'));
  await press(screen.getByText('Next'));
  expect(ratioOfNewest()).toBeCloseTo(1.78, 1);
  await press(screen.getByText('Hope'));
  expect(actions).toEqual([elsewhere.action, item.action]);
});
