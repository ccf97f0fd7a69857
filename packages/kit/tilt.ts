import { Accelerometer } from 'expo-sensors';
import { Platform } from 'react-native';

/**
 * How a device is held: `up` is 1 while its top points up, `left` is 1 while its top points to the left.
 * Both are 0 while it lies flat.
 */
export interface Tilt {
  up: number;
  left: number;
}

/** iOS measures gravity, Android the force against it. */
const sign = Platform.OS === 'ios' ? -1 : 1;

/** Reports how the device is held, twice a second. Returns a function that ends the reports. */
export function onTilt(report: (tilt: Tilt) => void) {
  Accelerometer.setUpdateInterval(500);
  const subscription = Accelerometer.addListener(({ x, y }) =>
    report({ up: sign * y, left: sign * x }),
  );
  return () => subscription.remove();
}
