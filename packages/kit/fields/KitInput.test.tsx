/*
 * Checks how the text field is found by its label or placeholder, that it works controlled and
 * uncontrolled, and when a validation message appears.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { screen, show, type } from '#test';

import { KitInput } from './KitInput';
import { KitInputValidationMessage } from './KitInputValidationMessage';

test('has the label for screen readers, or the placeholder when the label is blank', async () => {
  await show(
    <>
      <KitInput label="Name" placeholder="First" defaultValue="Ruth" />
      <KitInput label=" " placeholder="Last" defaultValue="Moab" />
    </>,
  );
  expect(screen.getByLabelText('Name')).toBe(screen.getByDisplayValue('Ruth'));
  // A blank label is trimmed to nothing, so it gives the field no `aria-label`.
  expect(screen.getByPlaceholderText('Last')).toBe(screen.getByDisplayValue('Moab'));
});

test('works with a value and without one', async () => {
  function Search() {
    const [text, setText] = useState('');
    return (
      <>
        <KitInput
          label="Controlled"
          value={text}
          onChangeText={next => setText(next.toUpperCase())}
        />
        <KitInput label="Uncontrolled" onChangeText={setText} />
        <Text>{`found: ${text}`}</Text>
      </>
    );
  }
  await show(<Search />);
  await type(screen.getByLabelText('Controlled'), 'amos');
  // The field shows the caller's state and not the typed text, so the letters come back as
  // capitals.
  screen.getByDisplayValue('AMOS');
  // Without a `value`, the field still reports its text, here into the state that the other field
  // shows.
  await type(screen.getByLabelText('Uncontrolled'), 'micah');
  screen.getByText('found: micah');
});

test('shows the validation message unless isNotValid is false', async () => {
  await show(
    <>
      <KitInputValidationMessage message="Enter a name" />
      <KitInputValidationMessage message="Enter a number" isNotValid={false} />
    </>,
  );
  screen.getByText('Enter a name');
  // The first message appears although it leaves `isNotValid` out.
  expect(screen.queryByText('Enter a number')).toBeNull();
});
