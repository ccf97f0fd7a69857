import '../../index';

import debug from 'debug';
import { AppRegistry, type RootTag } from 'react-native';

debug.disable(); // as on every published page but those on this machine

/** Starts one of Keld's roots as a web page does. */
performance.mark('start');
AppRegistry.runApplication(window.start.root, {
  rootTag: document.getElementById('root') as unknown as RootTag,
  initialProps: window.start.props,
});
