/*
 * Checks the select field at two levels. The table feeds `toEntries` directly and compares the
 * entries of the open picker, and the chosen one, as plain text. The last test mounts the field in
 * a component that holds its value, picks an entry through the platform's own picker, and expects
 * the whole item in `onValueChange` and its label in the field.
 */
import { useState } from 'react';
import { Platform } from 'react-native';

import { press, screen, show } from '#test';

import { KitSelect } from './KitSelect';
import { type Choice, toEntries } from './selectItems';

/**
 * One value is a number, so that the table can match it against its text form "7".
 */
const items = [
  { label: 'Main campus', value: 7 },
  { label: 'North', value: 'n' },
  { label: 'Online', value: 'o' },
];
/**
 * Flattens the entries into one string, with "-" for a divider, and adds the name at
 * `chosenIndex`. A divider takes a position too: with `dividerIndex: 2` and the value "o", the
 * index is 3. An entry with an empty label shows up as a leading space.
 */
const labels = (choice: Partial<Choice>) => {
  const { entries, chosenIndex } = toEntries({ items, ...choice });
  const names = entries.map(entry => (typeof entry === 'string' ? '-' : entry.label));
  return [names.join(' '), names[chosenIndex]];
};
const every = 'Main campus North Online';

test.each<[string, Partial<Choice>, string, string]>([
  ['the selected item', { value: 'n' }, every, 'North'],
  ['the item 7 for the value "7"', { value: '7' }, every, 'Main campus'],
  ['an empty entry for a value that no item has', { value: 'x' }, ` ${every}`, ''],
  [
    'the placeholder, to undo a selection',
    { value: 'n', placeholder: 'Any' },
    `Any ${every}`,
    'North',
  ],
  ['a divider', { value: 'o', dividerIndex: 2 }, 'Main campus North - Online', 'Online'],
  ['no divider below the last item', { value: 'o', dividerIndex: 3 }, every, 'Online'],
  [
    "the screen's own entry for no selection",
    { items: [{ label: 'All', value: '' }, ...items], placeholder: 'Any' },
    `All ${every}`,
    'All',
  ],
])('the open picker has %s', (_, choice, entries, chosen) =>
  expect(labels(choice)).toEqual([entries, chosen]),
);

/** Selects the entry at this position in the platform's picker. */
async function choose(position: number) {
  // `Platform.select` returns a function and only that one is called, so a run loads just its own
  // testing library.
  const { fireEvent } = Platform.select({
    web: () => require('@testing-library/react'),
    default: () => require('@testing-library/react-native'),
  })();
  const list = screen.getByTestId('campus');
  if (Platform.OS === 'web') return fireEvent.change(list, { target: { value: position } });
  if (Platform.OS === 'android') {
    return fireEvent(list, 'select', { nativeEvent: { position } });
  }
  // The wheel is inside the modal, so the field must be pressed before the wheel can be found.
  await press(list);
  const wheel = screen.getByLabelText('Campus');
  await fireEvent(wheel, 'change', { nativeEvent: { newIndex: position } });
  await press(screen.getByText('Done'));
}

test('reports the whole item and shows its label', async () => {
  const choices = jest.fn();
  function Campus() {
    const [value, setValue] = useState<string | number>();
    return (
      <KitSelect
        testID="campus"
        label="Campus"
        placeholder="Select campus"
        items={items}
        value={value}
        onValueChange={item => {
          choices(item);
          setValue(item.value);
        }}
      />
    );
  }
  await show(<Campus />);
  screen.getByText('Select campus', { includeHiddenElements: true } as object);
  // The placeholder takes position 0, so position 2 is "North", which is `items[1]`.
  await choose(2);
  expect(choices.mock.calls).toEqual([[items[1]]]);
  if (Platform.OS === 'web') screen.getByDisplayValue('North');
  else screen.getByText('North', { includeHiddenElements: true });
});
