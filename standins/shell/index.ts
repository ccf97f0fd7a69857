// lets `import()` load its part of the bundle from the development server
import 'expo';

import { host } from './address';

if (host === 'ios' || host === 'android') {
  void import('./phone/start').then(({ startPhone }) => startPhone());
} else if (host === 'web') {
  void import('./web').then(({ startWebPage }) => startWebPage());
} else {
  void import('./bench/start').then(({ startBench }) => startBench());
}
