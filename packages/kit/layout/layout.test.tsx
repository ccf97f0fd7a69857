import { Text } from 'react-native';

import { press, screen, show } from '#test';

import { KitFrame } from './KitFrame';
import { KitSection } from './KitSection';
import { SpacedStack } from './SpacedStack';

test('the title of a section or card can be pressed only with an onPress', async () => {
  const openSchedule = jest.fn();
  const openGroups = jest.fn();
  await show(
    <>
      <KitSection title="Schedule" badge="2 new" onPress={openSchedule} />
      <KitSection title="Giving" badge="No new" />
      <KitFrame title="Groups" enableChevron onPress={openGroups} />
      <KitFrame title="Events" enableChevron />
    </>,
  );
  for (const title of ['2 new', 'Giving', 'Groups', 'Events']) await press(screen.getByText(title));
  expect([openSchedule, openGroups].map(open => open.mock.calls.length)).toEqual([1, 1]);
  expect(screen.queryByText('No new')).toBeNull();
});

test('a column has a distance below each child but the last place', async () => {
  await show(
    <SpacedStack spacing={18} testID="column">
      <Text>Name</Text>
      {false}
      <Text>City</Text>
      {null}
    </SpacedStack>,
  );
  const column = screen.getByTestId('column');
  const boxes = [...column.children] as { props?: any; style?: CSSStyleDeclaration }[];
  const margins = boxes.map(({ props, style }) => parseInt((props?.style ?? style).marginBottom));
  expect(margins).toEqual([18, 18]);
});
