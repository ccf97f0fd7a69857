import { screen, show } from '#test';

import { KitIcon } from './KitIcon';
import { IconList } from './KitIconTable';
import { normalizeStyleProp } from './normalizeStyleProp';

test('an icon is found by its name, and an unknown one takes no space', async () => {
  await show(
    <>
      <KitIcon />
      <KitIcon name="plus-large" size={12} />
      <KitIcon name={'no-such-icon' as 'edit'} />
    </>,
  );
  expect(screen.getByLabelText('edit')).toBeTruthy();
  expect(screen.getByLabelText('plus-large')).toBeTruthy();
  expect(screen.queryByLabelText('no-such-icon')).toBeNull();
});

test('a payment card is drawn once its drawing has come', async () => {
  await show(<KitIcon name="visa" />);
  expect(await screen.findByLabelText('visa')).toBeTruthy();
});

test('the table keeps its order', () => {
  expect(IconList).toHaveLength(183);
  expect([IconList[0], IconList.at(-1)]).toEqual(['action', 'unionpay-flat']);
});

test('a later style wins', () =>
  expect(normalizeStyleProp([{ margin: 1, top: 2 }, null, { margin: 3 }])).toEqual({
    margin: 3,
    top: 2,
  }));
