import { useState } from 'react';
import { Text } from 'react-native';

import { act, press, screen, show } from '#test';

import { InfiniteScroll } from './InfiniteScroll';
import { KitList } from './KitList';

const mockList = jest.fn();
jest.mock('./KitList', () => ({
  KitList: (props: object) => {
    mockList(props);
    const { KitList } = jest.requireActual('./KitList');
    return <KitList {...props} onEndReached={undefined} />;
  },
}));

type ListProps = Parameters<typeof KitList<string>>[0];
/** The list as it was rendered last. */
const list = () => mockList.mock.lastCall![0] as ListProps;
const reachEnd = () => act(async () => list().onEndReached!({ distanceFromEnd: 0 }));
const pass = (ms: number) => act(async () => jest.advanceTimersByTimeAsync(ms));

const pages: Record<string, string[][]> = {
  people: [['Ann', 'Ben'], ['Ben', 'Cleo'], ['Dora']],
  places: [['Barn'], ['Chapel']],
};

function Directory({ fetchPage }: { fetchPage(names: string[]): Promise<string[]> }) {
  const [name, setName] = useState('people');
  const [page, setPage] = useState(1);
  return (
    <>
      <Text onPress={() => [setName('places'), setPage(1)]}>Places</Text>
      <InfiniteScroll
        initialData={pages[name][0]}
        hasMoreItems={page < pages[name].length}
        onFetchData={async () => {
          const next = await fetchPage(pages[name][page]);
          setPage(page + 1);
          return next;
        }}
        dedupBy={item => item}
        renderItem={({ item }) => <Text>{item}</Text>}
      />
    </>
  );
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('appends one page at a time, without repeated items, until there are no more', async () => {
  const fetchPage = jest.fn(async (names: string[]) => names);
  await show(<Directory fetchPage={fetchPage} />);
  await reachEnd();
  await reachEnd();
  await pass(900);
  expect(fetchPage).toHaveBeenCalledTimes(1);
  expect(list().data).toEqual(['Ann', 'Ben']);
  await pass(100);
  expect(list().data).toEqual(['Ann', 'Ben', 'Cleo']);

  await reachEnd();
  await pass(1000);
  await reachEnd();
  expect(list().data).toEqual(['Ann', 'Ben', 'Cleo', 'Dora']);
  expect(fetchPage).toHaveBeenCalledTimes(2);
});

test('asks for a page again after it failed, and drops a page of a replaced list', async () => {
  const fetchPage = jest.fn(async (names: string[]) => names);
  fetchPage.mockRejectedValueOnce(new Error('offline'));
  await show(<Directory fetchPage={fetchPage} />);
  await reachEnd();
  await pass(1000);
  expect(list().data).toEqual(['Ann', 'Ben']);

  await reachEnd();
  await press(screen.getByText('Places'));
  await pass(1000);
  expect(fetchPage).toHaveBeenCalledTimes(2);
  expect(list().data).toEqual(['Barn']);
});

test('a row stays with its item when another one comes in before it', async () => {
  function Row({ name }: { name: string }) {
    const [firstName] = useState(name);
    return <Text>{`${name} in the row of ${firstName}`}</Text>;
  }
  const [before, after] = [['Evelyn'], ['Sofia', 'Evelyn']].map(names =>
    names.map(name => ({ name })),
  );
  function People() {
    const [people, setPeople] = useState(before);
    return (
      <>
        <Text onPress={() => setPeople(after)}>Sofia comes in</Text>
        <InfiniteScroll
          initialData={people}
          renderItem={({ item }) => <Row {...item} />}
          onFetchData={async () => {}}
          hasMoreItems={false}
          dedupBy="name"
        />
      </>
    );
  }
  await show(<People />);
  await press(screen.getByText('Sofia comes in'));
  expect(screen.getByText('Evelyn in the row of Evelyn')).toBeTruthy();
});
