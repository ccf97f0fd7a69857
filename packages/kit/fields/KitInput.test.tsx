import { useState } from 'react';
import { Text } from 'react-native';

import { screen, show, type } from '#test';

import { KitInput } from './KitInput';
import { KitInputValidationMessage } from './KitInputValidationMessage';

test('a field is found by its caption, and by its hint where a blank holds the place of a caption', async () => {
  await show(
    <>
      <KitInput label="Name" placeholder="First" defaultValue="Ruth" />
      <KitInput label=" " placeholder="Last" defaultValue="Moab" />
    </>,
  );
  expect(screen.getByLabelText('Name')).toBe(screen.getByDisplayValue('Ruth'));
  expect(screen.getByPlaceholderText('Last')).toBe(screen.getByDisplayValue('Moab'));
});

test('the screen owns the text, or the field itself when the screen gives none', async () => {
  function Search() {
    const [text, setText] = useState('');
    return (
      <>
        <KitInput label="Owned" value={text} onChangeText={next => setText(next.toUpperCase())} />
        <KitInput label="Free" onChangeText={setText} />
        <Text>{`found: ${text}`}</Text>
      </>
    );
  }
  await show(<Search />);
  await type(screen.getByLabelText('Owned'), 'amos');
  screen.getByDisplayValue('AMOS');
  await type(screen.getByLabelText('Free'), 'micah');
  screen.getByText('found: micah');
});

test('what is wrong shows unless the screen says that the field is valid', async () => {
  await show(
    <>
      <KitInputValidationMessage message="Enter a name" />
      <KitInputValidationMessage message="Enter a number" isNotValid={false} />
    </>,
  );
  screen.getByText('Enter a name');
  expect(screen.queryByText('Enter a number')).toBeNull();
});
