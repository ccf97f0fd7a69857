/*
 * Types into a controlled amount field and compares what it reports with what it shows.
 */
import { useState } from 'react';

import { screen, show, type } from '#test';

import { KitAmountInput } from './KitAmountInput';

test('reports the amount that it shows, and ignores input above the limit', async () => {
  const reported = jest.fn();
  function Gift() {
    const [value, setValue] = useState('50.00');
    const report = (text: string) => {
      reported(text);
      setValue(text);
    };
    return <KitAmountInput value={value} onChange={report} minValue={0} maxValue={1000000} />;
  }
  await show(<Gift />);
  const field = screen.getByDisplayValue('$50.00');
  // The third text would make 10,000,001, which exceeds the limit and goes unreported, so four
  // inputs give three reports.
  for (const typed of ['$1234.5', '$1000000', '$1,000,0001', '$']) await type(field, typed);
  expect(reported.mock.calls).toEqual([['1,234.5'], ['1,000,000'], ['']]);
  screen.getByPlaceholderText('$0');
});
