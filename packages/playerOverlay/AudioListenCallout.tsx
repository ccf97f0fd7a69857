/*
 * Shows a bubble that points at the player's action menu until people close it or use the audio
 * switch. Storage says whether it is still new, native events say whether the controls are
 * visible, and `playback` says whether there is a video that can be switched to audio. Only when
 * all of this holds is the menu measured, and the bubble appears once its place is known.
 */
import debug from 'debug';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { addNativeListener } from '~/kit/nativeEvents';
import { getActionMenuCoordinates } from '~/kit/NativeHelpers';
import type { MediaPlaybackState } from '~/kit/PlatformBridge';
import { getStoredItem, setStoredItem } from '~/kit/storage';
import { KitColors, KitShadow, KitSpacing } from '~/kit/tokens';

const log = debug('umo:playeroverlay:components:AudioListenCallout');

const calloutKey = 'listen-callout';
const retryMs = 500;

interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

/**
 * An empty object, which stands for a failed measurement, has no width and fails here, as does a
 * menu without size or with a negative position.
 */
const isUsable = ({ x, y, width, height }: Partial<Frame>) =>
  Boolean(width && height) && x! >= 0 && y! >= 0;

/** The place of the player's "•••" menu. It moves when the controls appear and when the phone turns. */
function useActionMenuFrame(isVisible: boolean) {
  const { width, height } = useWindowDimensions();
  // Only the orientation is a dependency below, so other changes of the window size don't measure
  // again.
  const isPortrait = width <= height;
  const [frame, setFrame] = useState<Frame>();

  useEffect(() => {
    if (!isVisible) return;
    let isCurrent = true;
    let timer: ReturnType<typeof setTimeout>;
    async function measure() {
      const found = await getActionMenuCoordinates().catch(error => {
        log('Failed to get action menu coordinates', error);
        return {};
      });
      // The answer may come after the cleanup. It would then belong to the old orientation or
      // start a timer that nothing clears.
      if (!isCurrent) return;
      if (isUsable(found)) setFrame(found as unknown as Frame);
      else timer = setTimeout(measure, retryMs);
    }
    void measure();
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [isVisible, isPortrait]);

  return frame;
}

/** Tells people once that the player can play the audio alone. Points to the menu that does this. */
export function AudioListenCallout({ playback }: { playback: MediaPlaybackState }) {
  const { isAudioVideoSwitchEnabled, isVideo } = playback;
  // False until storage has answered, so people who closed it before don't see it flash up.
  const [isNew, setNew] = useState(false);
  const [hasControls, setControls] = useState(true);

  function dismiss() {
    setNew(false);
    void setStoredItem(calloutKey, 'true');
  }
  useEffect(() => {
    void getStoredItem(calloutKey).then(stored => setNew(!stored));
    const stops = [
      addNativeListener('toggleAudioVideoSwitch', dismiss),
      addNativeListener('playControlsWillAppear', ({ show }) => setControls(Boolean(show))),
    ];
    return () => stops.forEach(stop => stop());
  }, []);

  const isDue = isNew && hasControls && Boolean(isAudioVideoSwitchEnabled && isVideo);
  // Runs before the early return, as hooks must, and measures nothing until the callout is due.
  const menu = useActionMenuFrame(isDue);
  if (!isDue || !menu) return null;
  return (
    <Callout
      anchorX={Math.round(menu.x + menu.width / 2)}
      anchorY={Math.round(menu.y + menu.height / 4)}
      dismiss={dismiss}
    />
  );
}

const calloutWidth = 280;
/** From the right edge of the bubble to the tip of its arrow. */
const arrowInset = 27;

interface CalloutProps {
  /** The point to which the arrow points, in the view around the callout. */
  anchorX: number;
  /**
   * A quarter of the way down the menu: y 20 and height 40 give 30.
   */
  anchorY: number;
  dismiss(): void;
}

/** A bubble above a point. */
function Callout({ anchorX, anchorY, dismiss }: CalloutProps) {
  const { t } = useTranslation(['playerOverlay', 'common']);
  // Unknown until the first layout. The bubble stays transparent until then, because its top is
  // worked out from its height.
  const [height, setHeight] = useState(0);
  return (
    <View
      role="status"
      onLayout={({ nativeEvent }) => setHeight(Math.round(nativeEvent.layout.height))}
      style={[
        styles.bubble,
        KitShadow.l,
        {
          left: anchorX - calloutWidth + arrowInset,
          top: anchorY - height - KitSpacing.m,
          opacity: height ? 1 : 0,
        },
      ]}>
      <View style={styles.title}>
        <KitText subtitle extraBold color={KitColors.N1000}>
          {t('playerOverlay:listenCalloutTitle')}
        </KitText>
        <KitTouchableIcon
          name="remove"
          size={18}
          buttonSize={24}
          color={KitColors.N500}
          aria-label={t('common:buttonTitleClose')}
          onPress={dismiss}
        />
      </View>
      <KitText fontSize={14} color={KitColors.N600}>
        {t('playerOverlay:listenCalloutBody')}
      </KitText>
      <View style={styles.arrow} />
    </View>
  );
}

/**
 * The arrow is a turned square of 18. Its right edge lies 27 - 9 = 18 from the bubble's, which
 * puts its middle 27 from it, at the anchor's x.
 */
const styles = StyleSheet.create({
  bubble: {
    position: 'absolute',
    width: calloutWidth,
    padding: KitSpacing.l,
    borderRadius: 10,
    backgroundColor: KitColors.N0,
  },
  title: { flexDirection: 'row', justifyContent: 'space-between', marginBottom: KitSpacing.xs },
  arrow: {
    position: 'absolute',
    right: arrowInset - 9,
    bottom: -6,
    width: 18,
    height: 18,
    borderRadius: 3,
    backgroundColor: KitColors.N0,
    transform: [{ rotate: '45deg' }],
  },
});
