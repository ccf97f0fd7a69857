import { useState } from 'react';
import { Platform } from 'react-native';

import { press, screen, show } from '#test';

import { KitSelect } from './KitSelect';
import { type Choice, toEntries } from './selectItems';

const items = [
  { label: 'Main campus', value: 7 },
  { label: 'North', value: 'n' },
  { label: 'Online', value: 'o' },
];
const labels = (choice: Partial<Choice>) => {
  const { entries, chosenIndex } = toEntries({ items, ...choice });
  const names = entries.map(entry => (typeof entry === 'string' ? '-' : entry.label));
  return [names.join(' '), names[chosenIndex]];
};
const every = 'Main campus North Online';

test.each<[string, Partial<Choice>, string, string]>([
  ['what is chosen', { value: 'n' }, every, 'North'],
  ['a number written as text', { value: '7' }, every, 'Main campus'],
  ['an empty entry for a value that no item has', { value: 'x' }, ` ${every}`, ''],
  ['the hint, to take a choice back', { value: 'n', placeholder: 'Any' }, `Any ${every}`, 'North'],
  ['a line', { value: 'o', dividerIndex: 2 }, 'Main campus North - Online', 'Online'],
  ['no line below everything', { value: 'o', dividerIndex: 3 }, every, 'Online'],
  [
    "the screen's own entry for no choice",
    { items: [{ label: 'All', value: '' }, ...items], placeholder: 'Any' },
    `All ${every}`,
    'All',
  ],
])('the open list has %s', (_, choice, entries, chosen) =>
  expect(labels(choice)).toEqual([entries, chosen]),
);

/** Takes an entry of the platform's own list, the one at this position. */
async function choose(position: number) {
  const { fireEvent } = Platform.select({
    web: () => require('@testing-library/react'),
    default: () => require('@testing-library/react-native'),
  })();
  const list = screen.getByTestId('campus');
  if (Platform.OS === 'web') return fireEvent.change(list, { target: { value: position } });
  if (Platform.OS === 'android') {
    return fireEvent(list, 'select', { nativeEvent: { position } });
  }
  await press(list);
  const wheel = screen.getByLabelText('Campus');
  await fireEvent(wheel, 'change', { nativeEvent: { newIndex: position } });
  await press(screen.getByText('Done'));
}

test('the screen gets the whole item and the field shows it', async () => {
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
  await choose(2);
  expect(choices.mock.calls).toEqual([[items[1]]]);
  if (Platform.OS === 'web') screen.getByDisplayValue('North');
  else screen.getByText('North', { includeHiddenElements: true });
});
