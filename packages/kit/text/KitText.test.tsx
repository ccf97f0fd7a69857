/*
 * Tests which characters `KitText` shows and when it offers its button, on phones and in browsers
 * alike. `layOut` feeds the component the measurements that a real layout would give, and the
 * tests then look for the button. Each change of the text's state needs a new call of it.
 */
import { Platform } from 'react-native';

import { act, giveSize, press, screen, show } from '#test';

import { KitText } from './KitText';

const psalm = 'The Lord is my shepherd; I shall not want.';
const onTextLayout = jest.fn();

/** Simulates the platform's layout of the text. */
async function layOut(lines: number, linesSeen = Math.min(lines, 3)) {
  if (Platform.OS !== 'web') {
    const event = { nativeEvent: { lines: Array(lines) } };
    await act(async () => screen.getByText(psalm).props.onTextLayout(event));
    expect(onTextLayout).toHaveBeenLastCalledWith(event);
    return;
  }
  // The test DOM has no layout, so the heights are set by hand: five lines with three visible give
  // 110 against 66.
  const heights = { scrollHeight: lines * 22, clientHeight: linesSeen * 22 };
  Object.entries(heights).forEach(([name, value]) =>
    Object.defineProperty(HTMLElement.prototype, name, { configurable: true, value }),
  );
  await giveSize(300, heights.clientHeight);
}

test('no character in a name reverses the text after it', async () => {
  // U+202E would show the following characters from right to left. The query needs an exact match,
  // so it must be gone.
  await show(<KitText>{'\u202eSofia: Amen'}</KitText>);
  screen.getByText('Sofia: Amen');
});

test('a text that is cut off can be expanded and collapsed', async () => {
  await show(
    <KitText numberOfLines={3} expandable onTextLayout={onTextLayout}>
      {psalm}
    </KitText>,
  );
  await layOut(2);
  expect(screen.queryByRole('button')).toBeNull();

  await layOut(5);
  await press(screen.getByRole('button', { name: 'More', expanded: false }));
  // Now all five lines are visible and nothing is cut off, yet the button has to stay for
  // collapsing.
  await layOut(5, 5);
  await press(screen.getByRole('button', { name: 'Less', expanded: true }));
  await layOut(5);
  expect(screen.getByText('More')).toBeTruthy();

  await layOut(1);
  expect(screen.queryByRole('button')).toBeNull();
});

test('a text without numberOfLines is never cut off', async () => {
  await show(
    <KitText expandable onTextLayout={onTextLayout}>
      {psalm}
    </KitText>,
  );
  await layOut(5);
  expect(screen.queryByRole('button')).toBeNull();
});
