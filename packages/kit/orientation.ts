import debug from 'debug';
import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { onDeviceTurn } from './deviceTurns';

const log = debug('umo:kit:hooks:useDeviceOrientationChang');

/**
 * How the user holds the device. "LANDSCAPE-LEFT": its top points to the left. "UNKNOWN": it lies flat,
 * stands on its head, or has not reported yet.
 */
export type DeviceOrientation = 'PORTRAIT' | 'LANDSCAPE-LEFT' | 'LANDSCAPE-RIGHT' | 'UNKNOWN';

export const isLandscapeOrientation = (orientation: DeviceOrientation) =>
  orientation.startsWith('LANDSCAPE');

const ignored = () => {}; // most browsers refuse to lock the screen

export const lockPortrait = () => lockAsync(OrientationLock.PORTRAIT_UP).catch(ignored);

/** The screen still follows the device from one landscape orientation to the other. */
export const lockLandscape = () => lockAsync(OrientationLock.LANDSCAPE).catch(ignored);

export const unlockOrientation = () => unlockAsync().catch(ignored);

/** Calls back when the user turns the device, also while the screen's orientation is locked. */
export function useDeviceOrientationChange(callback: (orientation: DeviceOrientation) => void) {
  const last = useRef<DeviceOrientation>('UNKNOWN');
  const notify = useEffectEvent(callback);
  useEffect(
    () =>
      onDeviceTurn(orientation => {
        if (orientation === last.current) return;
        last.current = orientation;
        log('useDeviceOrientationChange', orientation);
        notify(orientation);
      }),
    [],
  );
}

export function useDeviceOrientation() {
  const [orientation, setOrientation] = useState<DeviceOrientation>('UNKNOWN');
  useDeviceOrientationChange(setOrientation);
  return orientation;
}
