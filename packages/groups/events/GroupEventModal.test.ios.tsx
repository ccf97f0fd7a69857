/*
 * Checks how FormPage uses the height of the window and of its footer: the room kept above the
 * keyboard, and whether the title scrolls.
 */
import { Dimensions, Text } from 'react-native';

import { act, giveSize, screen, show, within } from '#test';

import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';

import { FormPage } from './GroupEventModal';

async function showForm(width: number, height: number) {
  const window = { width, height, scale: 2, fontScale: 1 };
  await act(async () => Dimensions.set({ window, screen: window }));
  await show(
    <SizeClassContextProvider>
      <FormPage title="Edit event" footer={<Text>Save</Text>}>
        <Text>Description</Text>
      </FormPage>
    </SizeClassContextProvider>,
  );
  await giveSize(width, 105);
  const [scrolled] = screen.container.queryAll(view => view.props.bottomOffset);
  return scrolled;
}

test('the cursor stays above the buttons of a form while the keyboard is open', async () => {
  const scrolled = await showForm(390, 844);
  expect(scrolled.props.bottomOffset).toBeGreaterThan(105);
  expect(within(scrolled).queryByRole('heading')).toBeNull();
});

// A height of 390 is below the limit of 480 in FormPage, so the title moves into the scroll view;
// getByRole throws if it is not there.
test('on a phone held sideways, the title makes room for the field', async () => {
  within(await showForm(844, 390)).getByRole('heading');
});
