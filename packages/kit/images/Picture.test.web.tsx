import { fireEvent } from '@testing-library/react';

import { show } from '#test';

import { Picture } from './Picture';

test('a picture that fails to load is invisible', async () => {
  await show(<Picture accessibilityLabel="A lake" source="https://images.test/1" />);
  const picture = document.querySelector('img')!;
  expect(getComputedStyle(picture).opacity).not.toBe('0');
  fireEvent.error(picture);
  expect(getComputedStyle(picture).opacity).toBe('0');
});
