import { Accelerometer } from 'expo-sensors';
import { Platform } from 'react-native';

import type { DeviceOrientation } from './orientation';

/** iOS measures gravity itself, Android the force against it. */
const sign = Platform.OS === 'ios' ? 1 : -1;

function orientationOf({ x, y }: { x: number; y: number }): DeviceOrientation {
  if (Math.max(Math.abs(x), Math.abs(y)) < 0.6) return 'UNKNOWN'; // it lies flat
  if (Math.abs(y) > Math.abs(x)) return sign * y < 0 ? 'PORTRAIT' : 'UNKNOWN';
  return sign * x < 0 ? 'LANDSCAPE-LEFT' : 'LANDSCAPE-RIGHT';
}

/**
 * Reports how the user holds the device. The screen's own orientation doesn't tell it while the
 * screen is locked. Returns a function that ends the reports.
 */
export function onDeviceTurn(report: (orientation: DeviceOrientation) => void) {
  Accelerometer.setUpdateInterval(500);
  const subscription = Accelerometer.addListener(force => report(orientationOf(force)));
  return () => subscription.remove();
}
