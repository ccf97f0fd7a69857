import { AppRegistry } from 'react-native';

import './index';

test('the shell finds every root by its name, in this order', () => {
  const ours = AppRegistry.getAppKeys().filter(name => name !== 'LogBox');
  expect(ours).toEqual(['Dev']);
});
