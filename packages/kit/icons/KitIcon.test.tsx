/*
 * Finds icons by their accessibility label, which is their name, and checks the order of the icon
 * table and the merging of styles.
 */
import { screen, show } from '#test';

import { KitIcon } from './KitIcon';
import { IconList } from './KitIconTable';
import { normalizeStyleProp } from './normalizeStyleProp';

test('has its name as label, and renders nothing for an unknown name', async () => {
  await show(
    <>
      <KitIcon />
      <KitIcon name="plus-large" size={12} />
      <KitIcon name={'no-such-icon' as 'edit'} />
    </>,
  );
  // The icon without a name falls back to this one.
  expect(screen.getByLabelText('edit')).toBeTruthy();
  expect(screen.getByLabelText('plus-large')).toBeTruthy();
  expect(screen.queryByLabelText('no-such-icon')).toBeNull();
});

test('shows a payment card once its shapes are loaded', async () => {
  await show(<KitIcon name="visa" />);
  // The shapes of cards are imported on first use, so the label appears only after a wait.
  expect(await screen.findByLabelText('visa')).toBeTruthy();
});

test('the table keeps its order', () => {
  // Adding or removing an icon changes this number.
  expect(IconList).toHaveLength(183);
  expect([IconList[0], IconList.at(-1)]).toEqual(['action', 'unionpay-flat']);
});

test('later styles override earlier ones', () =>
  expect(normalizeStyleProp([{ margin: 1, top: 2 }, null, { margin: 3 }])).toEqual({
    margin: 3,
    top: 2,
  }));
