/*
 * Renders a `PagesList` that is ready, empty and without further pages, and checks that the header
 * and the text for no results both appear without a logged error.
 */
import { Text } from 'react-native';

import { screen, show } from '#test';

import { PagesList } from './PagesList';

test('an empty list with a header shows no error box to developers', async () => {
  const logged = jest.spyOn(console, 'error');
  const list = { status: 'ready', data: [], hasMore: false } as never;
  await show(
    <PagesList
      list={list}
      renderItem={() => null}
      ListHeaderComponent={<Text>Groups</Text>}
      empty={<Text>No results</Text>}
    />,
  );
  screen.getByText('Groups');
  screen.getByText('No results');
  expect(logged).not.toHaveBeenCalled();
});
