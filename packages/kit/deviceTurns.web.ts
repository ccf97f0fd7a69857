/*
 * Turns the browser's tilt angles into gravity's share along the screen's height and width, and
 * reports the orientation that the larger one gives.
 */
import type { DeviceOrientation } from './orientation';

const radians = (degrees: number | null) => ((degrees ?? 0) * Math.PI) / 180;

function orientationOf({ beta, gamma }: DeviceOrientationEvent): DeviceOrientation {
  // Held upright, beta 90 gives 1, so PORTRAIT. Beta 0 with gamma -90 makes `sideways` -1, so
  // LANDSCAPE-LEFT.
  const upright = Math.sin(radians(beta));
  const sideways = Math.cos(radians(beta)) * Math.sin(radians(gamma));
  if (Math.max(Math.abs(upright), Math.abs(sideways)) < 0.6) return 'UNKNOWN'; // it lies flat
  if (Math.abs(upright) > Math.abs(sideways)) return upright > 0 ? 'PORTRAIT' : 'UNKNOWN';
  return sideways < 0 ? 'LANDSCAPE-LEFT' : 'LANDSCAPE-RIGHT';
}

export function onDeviceTurn(report: (orientation: DeviceOrientation) => void) {
  const turned = (event: DeviceOrientationEvent) => report(orientationOf(event));
  addEventListener('deviceorientation', turned);
  return () => removeEventListener('deviceorientation', turned);
}
