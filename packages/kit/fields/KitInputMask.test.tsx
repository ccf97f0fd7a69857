/*
 * Feeds successive texts to a controlled date field and checks the date that it ends up showing.
 */
import { useState } from 'react';

import { screen, show, type } from '#test';

import { KitInputMask } from './KitInputMask';

function Birthdate() {
  const [date, setDate] = useState('');
  return <KitInputMask value={date} onChangeText={setDate} placeholder="MM/DD/YYYY" />;
}

// A row lists the whole content of the field after each edit, then the result. For 19 the last
// digit is refused, as there is no such month.
test.each([
  [['12311990'], '12/31/1990'],
  [['3/5/1990'], '03/05/1990'],
  [['3-5-1990'], '03/05/1990'],
  [['1990-5-03'], '05/03/1990'],
  [['3', '037'], '03/07'],
  [['19'], '1'],
  [['03/05', '03/0', '03/'], '03/'],
  // corrects the month, the day, and refuses a digit too many
  [['03/05/1990', '0305/1990', '04/05/1990'], '04/05/1990'],
  [['03/05/1990', '03/051990', '03/0/1990', '03//1990', '03/1/1990', '03/17/1990'], '03/17/1990'],
  [['03/05/1990', '03/055/1990', '03/05/19990'], '03/05/1990'],
])('%j becomes %s', async (texts, shown) => {
  await show(<Birthdate />);
  // No label is passed above, so this finds the field's default one.
  const field = screen.getByLabelText('Birthdate');
  for (const text of texts) await type(field, text);
  screen.getByDisplayValue(shown);
});
