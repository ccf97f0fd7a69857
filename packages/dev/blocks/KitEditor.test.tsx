/*
 * Plays a parent that feeds a changed text back into the editor, as a formatter would, and checks
 * that the field ignores it. Fake timers control the pause after typing.
 */
import { useState } from 'react';
import { Button } from 'react-native';

import { act, press, screen, show, type } from '#test';

import { KitEditor } from './KitEditor';

test('keeps the typed text as it is, and reports it also when the field is hidden', async () => {
  jest.useFakeTimers();
  const onChange = jest.fn();
  function Page() {
    const [text, setText] = useState('{}');
    const [isShown, setShown] = useState(true);
    const read = (typed: string) => {
      onChange(typed);
      setText(`formatted ${typed}`);
    };
    return (
      <>
        {isShown && <KitEditor src={text} onChange={read} />}
        <Button title="Hide" onPress={() => setShown(false)} />
      </>
    );
  }
  await show(<Page />);
  const field = screen.getByLabelText('JSON');
  await type(field, '[1]');
  // 600 ms is just past the editor's pause of 500, so the first text is reported here.
  await act(async () => jest.advanceTimersByTime(600));
  expect(screen.queryByDisplayValue(/formatted/)).toBeNull();
  await type(field, '[1,2]');
  // Hides the field before the pause is over; the pending report must still arrive.
  await press(screen.getByText(/hide/i));
  await act(async () => jest.advanceTimersByTime(600));
  expect(onChange.mock.calls).toEqual([['[1]'], ['[1,2]']]);
});
