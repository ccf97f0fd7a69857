import { Text } from 'react-native';

import { giveSize, screen, show } from '#test';

import { FormPage } from './GroupEventModal';

test('the cursor stays above the buttons of a form while the keyboard is open', async () => {
  await show(
    <FormPage title="Edit event" footer={<Text>Save</Text>}>
      <Text>Description</Text>
    </FormPage>,
  );
  await giveSize(390, 105);
  const [form] = screen.container.queryAll(view => view.props.bottomOffset);
  expect(form.props.bottomOffset).toBeGreaterThan(105);
});
