/*
 * Renders rows with different props and checks what can be pressed, which icons appear and how the
 * texts are written. The icon cases cover the rules of `RowEnd`, where the platform, an empty icon
 * name and `CustomActions` each play a part.
 */
import { Text } from 'react-native';

import { press, screen, show } from '#test';

import { hostPlatform } from '../host';
import { KitListItem, type KitListItemProps } from './KitListItem';

const onPress = jest.fn();
const onRightActionPress = jest.fn();
// The tests share the mocks, so their calls must be cleared for the counts to start at 0.
beforeEach(() => jest.clearAllMocks());

test('the row and its action can be pressed separately', async () => {
  await show(
    <KitListItem
      title="prayer group"
      onPress={onPress}
      rightActionIcon="action-h"
      rightActionLabel="Options"
      onRightActionPress={onRightActionPress}
    />,
  );
  // The query has a capital P because the row capitalises its title.
  await press(screen.getByText('Prayer group'));
  expect([onPress, onRightActionPress].map(mock => mock.mock.calls.length)).toEqual([1, 0]);
  await press(screen.getByRole('button', { name: 'Options' }));
  expect([onPress, onRightActionPress].map(mock => mock.mock.calls.length)).toEqual([1, 1]);
});

/**
 * On Android a pressable row has no arrow unless `showRightIconOnAndroid` is set.
 */
const arrow = hostPlatform === 'android' ? [] : ['arrow-right'];

test.each<[string, KitListItemProps, string[]]>([
  ['without onPress', { rightIcon: 'edit' }, []],
  ['with onPress', { onPress }, arrow],
  ['with an arrow on Android too', { onPress, showRightIconOnAndroid: true }, ['arrow-right']],
  ['without an arrow', { onPress, rightIcon: '' }, []],
  ['with an action', { onRightActionPress }, ['edit']],
  ['without an action', { onRightActionPress, rightActionIcon: '' }, []],
  ['with CustomActions', { onPress, onRightActionPress, CustomActions: <Text>Mine</Text> }, []],
])('a row %s has the right icon', async (_, row, icons) => {
  await show(<KitListItem title="Row" {...row} />);
  const all = { includeHiddenElements: true }; // the arrow only decorates
  // The pattern matches both icons that the cases use, so an icon that should be absent fails the
  // test too.
  expect(screen.queryAllByLabelText(/edit|arrow-right/, all)).toHaveLength(icons.length);
  icons.forEach(icon => expect(screen.getByLabelText(icon, all)).toBeTruthy());
});

test('texts begin with a capital letter unless capitalizeTitles is off', async () => {
  await show(
    <>
      <KitListItem title="sunday" subtitle="at ten" secondarySubtitle="parish hall" count={0} />
      <KitListItem title="iPhone" capitalizeTitles={false} subtitle={<Text>element</Text>} />
      <KitListItem title="Hidden" subtitle={<Text>not text</Text>} />
    </>,
  );
  // The '0' shows that a count of 0 still gets a badge.
  ['Sunday', 'At ten', 'Parish hall', '0', 'iPhone', 'element'].forEach(text =>
    expect(screen.getByText(text)).toBeTruthy(),
  );
  expect(screen.queryByText('not text')).toBeNull();
});
