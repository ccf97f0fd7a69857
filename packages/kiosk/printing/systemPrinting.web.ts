import { NativeModules } from 'react-native';

import type { SystemPrinting } from './systemPrinting';

const fail = () => Promise.reject(new Error('Browsers reach no printer by its address.'));

/** The stand-in phone has a print service. Without it, a browser can only show its print dialog. */
export const systemPrinting: SystemPrinting = NativeModules.SystemPrinting ?? {
  print: fail,
  pick: fail,
  check: fail,
};
