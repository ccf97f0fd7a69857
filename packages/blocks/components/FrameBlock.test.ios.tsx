/*
 * Renders a frame block through `renderBlock`, as a page does, and checks two things: that a press
 * on its title reaches the shell, and that its content ignores the page's dark theme.
 */
import { StyleSheet } from 'react-native';

import { press, screen, show } from '#test';

import { ThemeContextWrapper } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';

import { BlockPageContext, type BlockPageContextValue } from '../page/BlockPageContext';
import { renderBlock } from '../renderBlock';

const mockShell = jest.fn();
// Replaces only `dispatchAction`, which the frame calls directly instead of using the page's
// context. The other helpers stay real.
jest.mock('~/kit/NativeHelpers', () => ({
  ...jest.requireActual('~/kit/NativeHelpers'),
  dispatchAction: (action: object) => mockShell(action),
}));

test('a press on the title of a card dispatches its action', async () => {
  const action = { handler: 'schedule' };
  await show(
    <BlockPageContext value={{ renderBlock } as BlockPageContextValue}>
      {renderBlock({ type: 'frame' }, { title: 'This week', action })}
    </BlockPageContext>,
  );
  await press(screen.getByText('This week'));
  expect(mockShell).toHaveBeenCalledWith(action);
});

test('texts on a white card stay dark on a dark page', async () => {
  // The same text block is drawn twice, on the page and in the card. Different contents let the
  // test find each one.
  const title = { type: 'text', props: { content: 'Psalm 121', h1: true } } as const;
  await show(
    <ThemeContextWrapper theme="dark">
      <BlockPageContext value={{ renderBlock } as BlockPageContextValue}>
        {renderBlock(title, { ...title.props, content: 'Grace Church' })}
        {renderBlock({ type: 'frame' }, { blocks: [title] })}
      </BlockPageContext>
    </ThemeContextWrapper>,
  );
  // Styles can be nested arrays; flattening gives the colour that finally applies.
  const colorOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style).color;
  expect(colorOf('Grace Church')).toBe(KitColors.N0);
  expect(colorOf('Psalm 121')).toBe(KitColors.N900);
});
