import { Alert } from 'react-native';

import { kitAlert } from './kitAlert';

test('a phone asks in its own dialog', () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const buttons = [{ text: 'Delete' }];
  kitAlert('Delete message', '“Amen”', buttons, { cancelable: true });
  expect(alert).toHaveBeenCalledWith('Delete message', '“Amen”', buttons, { cancelable: true });
});
