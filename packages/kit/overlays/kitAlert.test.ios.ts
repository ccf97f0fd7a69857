/*
 * Checks that `kitAlert` passes its four arguments on unchanged. `Alert.alert` is mocked, so no
 * dialog opens.
 */
import { Alert } from 'react-native';

import { kitAlert } from './kitAlert';

test('uses the system dialog on phones', () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const buttons = [{ text: 'Delete' }];
  kitAlert('Delete message', '“Amen”', buttons, { cancelable: true });
  expect(alert).toHaveBeenCalledWith('Delete message', '“Amen”', buttons, { cancelable: true });
});
