import { screen, show } from '#test';

import { KitText } from './KitText';

test('the font size of the phone leaves texts as they are', async () => {
  await show(<KitText {...{ allowFontScaling: true }}>Amen</KitText>);
  expect(screen.getByText('Amen').props.allowFontScaling).toBe(false);
});
