/*
 * Enters a code in several ways, one text change at a time, and expects a single submit with all
 * six digits.
 */
import { useState } from 'react';
import { Text } from 'react-native';

import { screen, show, type } from '#test';

import { KitVerifyCodeInput } from './KitVerifyCodeInput';

test.each([
  ['typed', ['1', '12', '123', '1234', '12345', '123456']],
  ['pasted with a space', ['123 456']],
  ['pasted after typed digits', ['12', '12123456']],
  ['taken from a text message', ['Your code is 123456.']],
])('submits a code that is %s once, when the screen has all of it', async (_, texts) => {
  // `sent` gets the code from the state of `Confirm`, so a submit before that state is complete
  // would record a shorter code and fail the test.
  const sent = jest.fn();
  function Confirm() {
    const [code, setCode] = useState('');
    return (
      <KitVerifyCodeInput value={code} setValue={setCode} numeric onAutoSubmit={() => sent(code)}>
        <Text>Resend code</Text>
      </KitVerifyCodeInput>
    );
  }
  await show(<Confirm />);
  const field = screen.getByLabelText('Verify code');
  for (const text of texts) await type(field, text);
  expect(sent.mock.calls).toEqual([['123456']]);
  screen.getByText('Resend code');
});
