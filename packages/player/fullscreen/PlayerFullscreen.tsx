import {
  type ComponentRef,
  type ReactNode,
  type Ref,
  type RefObject,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { Keyboard, StyleSheet, useWindowDimensions, View } from 'react-native';

import { tellShell } from '~/kit/askShell';
import { useBackButton } from '~/kit/hooks/useBackButton';
import { hostPlatform } from '~/kit/host';
import {
  isLandscapeOrientation,
  lockLandscape,
  lockPortrait,
  unlockOrientation,
  useDeviceOrientationChange,
} from '~/kit/orientation';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import { GetSizeClassV2, SizeClassV2 } from '~/kit/sizes/SizeClass';

import type { PlayerVideoHandle } from '../video/PlayerVideoProps';
import { useBrowserFullscreen } from './browserFullscreen';

export interface PlayerFullscreenHandle {
  toggleFullscreen(options?: { forceTo?: boolean }): void;
  enterFullscreen(): void;
  exitFullscreen(): void;
  getIsFullscreen(): boolean;
  /** Called when the browser has made the video itself fullscreen, as on iPhones. */
  setNativeFullscreen(isFullscreen: boolean): void;
}

interface PlayerFullscreenProps {
  ref?: Ref<PlayerFullscreenHandle>;
  playerVideoRef: RefObject<PlayerVideoHandle | null>;
  /** Fills the parent even without fullscreen. By default the aspect ratio is 16:9. */
  shouldStretchFullscreen: boolean;
  onFullscreenChange(isFullscreen: boolean): void;
  children(isFullscreen: boolean): ReactNode;
}

/**
 * Makes the player fullscreen. In browsers it covers the screen. On phones it fills its parent, and the
 * screen is locked to landscape; there, turning the phone also enters and leaves fullscreen.
 */
export function PlayerFullscreen({
  ref,
  playerVideoRef,
  shouldStretchFullscreen,
  onFullscreenChange,
  children,
}: PlayerFullscreenProps) {
  const container = useRef<ComponentRef<typeof View>>(null);
  const [isFullscreen, setFullscreen] = useState(false);
  const window = useWindowDimensions();

  function change(willFullscreen: boolean) {
    if (willFullscreen === isFullscreen) return;
    setFullscreen(willFullscreen);
    onFullscreenChange(willFullscreen);
  }
  const browser = useBrowserFullscreen(container, change);

  function toggleFullscreen({ forceTo = !isFullscreen }: { forceTo?: boolean } = {}) {
    if (hostPlatform !== 'web') change(forceTo);
    else if (browser.canEnter()) (forceTo ? browser.enter : browser.exit)();
    else if (forceTo) playerVideoRef.current?.presentFullscreenPlayer();
    else playerVideoRef.current?.dismissFullscreenPlayer();
  }

  useImperativeHandle(ref, () => ({
    toggleFullscreen,
    enterFullscreen: () => toggleFullscreen({ forceTo: true }),
    exitFullscreen: () => toggleFullscreen({ forceTo: false }),
    getIsFullscreen: () => isFullscreen,
    setNativeFullscreen: change,
  }));

  useLandscapeLock(isFullscreen && hostPlatform !== 'web');
  const isInFront = useScreenVisibility();
  useHiddenStatusBar(isFullscreen && isInFront && hostPlatform === 'android');
  useBackButton(isFullscreen, () => change(false));
  useDeviceOrientationChange(orientation => {
    const isTablet = GetSizeClassV2(Math.max(window.width, window.height)) >= SizeClassV2.L;
    if (hostPlatform !== 'web' && !isTablet) change(isLandscapeOrientation(orientation));
  });

  const fillsParent = isFullscreen || shouldStretchFullscreen;
  return (
    <View ref={container} style={[styles.frame, fillsParent ? styles.fill : styles.wide]}>
      {children(isFullscreen)}
    </View>
  );
}

/** Holds the screen in landscape. The lock also ends when the player unmounts. */
function useLandscapeLock(isLocked: boolean) {
  useEffect(() => {
    if (!isLocked) return;
    Keyboard.dismiss();
    void lockLandscape();
    // turns the screen back to portrait, and then lets it rotate freely
    return () => void lockPortrait().then(unlockOrientation);
  }, [isLocked]);
}

const showStatusBar = (visible: boolean) =>
  tellShell(shell => shell.setStatusBarVisibility(visible, true));

/** Only Android keeps the status bar in landscape. */
function useHiddenStatusBar(isHidden: boolean) {
  useEffect(() => {
    if (!isHidden) return;
    showStatusBar(false);
    return () => showStatusBar(true);
  }, [isHidden]);
}

const styles = StyleSheet.create({
  frame: { position: 'relative', maxWidth: '100%', maxHeight: '100%' },
  fill: { width: '100%', height: '100%' },
  wide: { width: '100%', aspectRatio: 16 / 9 },
});
