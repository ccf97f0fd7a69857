import debug from 'debug';
import {
  getOrientationLockAsync,
  lockAsync,
  OrientationLock,
  unlockAsync,
} from 'expo-screen-orientation';
import { useEffect, useEffectEvent, useState } from 'react';

import { onTilt, type Tilt } from './tilt';

const log = debug('umo:kit:hooks:useDeviceOrientationChang');

/** "LANDSCAPE-LEFT": the top of the device points to the left. "UNKNOWN": it lies flat. */
export type DeviceOrientation = 'PORTRAIT' | 'LANDSCAPE-LEFT' | 'LANDSCAPE-RIGHT' | 'UNKNOWN';

export const isLandscapeOrientation = (orientation: DeviceOrientation) =>
  orientation.startsWith('LANDSCAPE');

const ignored = () => {}; // most browsers refuse to lock the screen

export const lockPortrait = () => lockAsync(OrientationLock.PORTRAIT_UP).catch(ignored);

/** The screen still follows the device from one landscape orientation to the other. */
export const lockLandscape = () => lockAsync(OrientationLock.LANDSCAPE).catch(ignored);

export const unlockOrientation = () => unlockAsync().catch(ignored);

/** Unlocks the screen. Returns a function that locks it again as it was before. */
export function releaseOrientationLock() {
  const releasing = getOrientationLockAsync().then(async lock => {
    if (lock === OrientationLock.DEFAULT || lock === OrientationLock.UNKNOWN) return undefined;
    await unlockOrientation();
    return lock;
  });
  releasing.catch(ignored);
  return () =>
    void releasing.then(lock => (lock === undefined ? undefined : lockAsync(lock))).catch(ignored);
}

/** Between two orientations the last one stays, so that a shaking hand doesn't switch them. */
export function readOrientation({ up, left }: Tilt, last: DeviceOrientation): DeviceOrientation {
  const [smaller, larger] = [Math.abs(up), Math.abs(left)].sort((one, other) => one - other);
  if (larger < 0.25) return 'UNKNOWN';
  if (larger < 0.5 || smaller > 0.8 * larger) return last;
  if (larger === Math.abs(up)) return up > 0 ? 'PORTRAIT' : last;
  return left > 0 ? 'LANDSCAPE-LEFT' : 'LANDSCAPE-RIGHT';
}

/**
 * Calls back when the user turns the device. The orientation of the screen doesn't tell this while it
 * is locked, so the device's sensors do.
 */
export function useDeviceOrientationChange(callback: (orientation: DeviceOrientation) => void) {
  const notify = useEffectEvent(callback);
  useEffect(() => {
    let last: DeviceOrientation = 'UNKNOWN';
    return onTilt(tilt => {
      const orientation = readOrientation(tilt, last);
      if (orientation === last) return;
      last = orientation;
      log('useDeviceOrientationChange', orientation);
      notify(orientation);
    });
  }, []);
}

/** "UNKNOWN" until the device reports. */
export function useDeviceOrientation() {
  const [orientation, setOrientation] = useState<DeviceOrientation>('UNKNOWN');
  useDeviceOrientationChange(setOrientation);
  return orientation;
}
