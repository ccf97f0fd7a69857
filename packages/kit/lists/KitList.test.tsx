import { createRef } from 'react';
import { type FlatList, Text } from 'react-native';

import { act, screen, show } from '#test';

import { KitList } from './KitList';

const people = Array.from({ length: 200 }, (_, index) => `Person ${index}`);

test('an empty list shows its placeholder, and a row may render nothing', async () => {
  const empty = <Text>Nobody came</Text>;
  await show(
    <>
      <KitList data={[]} renderItem={() => null} ListEmptyComponent={empty} />
      <KitList
        data={people}
        animationEnabled={false}
        renderItem={({ item, index }) => (index % 2 ? undefined : <Text>{item}</Text>)}
      />
    </>,
  );
  screen.getByText('Nobody came');
  screen.getByText('Person 2');
  expect(screen.queryByText('Person 3')).toBeNull();
});

test('a row that fails to render is left out', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {}); // React logs the error
  const events = [{ title: 'Picnic' }, {}, { title: 'Choir' }] as { title: string }[];
  await show(
    <KitList data={events} renderItem={({ item }) => <Text>{item.title.toUpperCase()}</Text>} />,
  );
  screen.getByText('PICNIC');
  screen.getByText('CHOIR');
});

test('scrolls to a row that has not been rendered yet', async () => {
  const list = createRef<FlatList<string>>();
  await show(<KitList ref={list} data={people} renderItem={({ item }) => <Text>{item}</Text>} />);
  const scrollToOffset = jest.spyOn(list.current!, 'scrollToOffset');
  await act(async () => list.current!.scrollToIndex({ index: 150, animated: true }));
  expect(scrollToOffset).toHaveBeenCalledWith({ offset: expect.any(Number) });
});
