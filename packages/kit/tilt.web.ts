/*
 * Derives the tilt from the angles in the browser's orientation events, until the returned
 * function removes the listener.
 */
import type { Tilt } from './tilt';

const radians = (degrees: number | null) => ((degrees ?? 0) * Math.PI) / 180;

export function onTilt(report: (tilt: Tilt) => void) {
  // With `beta` at 90 the device is upright: `up` is 1 and `left` about 0, whatever `gamma` is.
  const turned = ({ beta, gamma }: DeviceOrientationEvent) =>
    report({
      up: Math.sin(radians(beta)),
      left: -Math.cos(radians(beta)) * Math.sin(radians(gamma)),
    });
  addEventListener('deviceorientation', turned);
  return () => removeEventListener('deviceorientation', turned);
}
