/*
 * Checks the selector together with a parent that stores the selected index, because the selector
 * keeps no selection of its own.
 */
import { useState } from 'react';

import { press, screen, show } from '#test';

import { KitOptionSelector } from './KitOptionSelector';

const options = ['Boy', 'Girl', 'Not given'].map(title => ({ id: title, title }));
const onSelectOption = jest.fn();

function Gender() {
  const [selected, setSelected] = useState(1);
  // Makes the mock both record the call and change the state, so the next press meets the new
  // selection.
  onSelectOption.mockImplementation(setSelected);
  return (
    <KitOptionSelector
      options={options}
      onSelectOption={onSelectOption}
      selectedOption={selected}
    />
  );
}

test('reports a press on another option, but not on the selected one', async () => {
  await show(<Gender />);
  for (const title of ['Girl', 'Not given', 'Not given', 'Boy']) {
    await press(screen.getByText(title));
  }
  // Index 1 is selected at first, so Girl is ignored. Not given reports 2 once, its second press
  // is ignored, and Boy reports 0.
  expect(onSelectOption.mock.calls).toEqual([[2], [0]]);
});
