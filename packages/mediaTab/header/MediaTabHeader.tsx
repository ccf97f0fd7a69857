/*
 * Draws the top of the media tab for one item: a tinted backdrop, the picture that can be pressed,
 * the texts, and a countdown while a stream is still to come. The stream state is worked out from
 * the item on each render; the only part of it that is stored is the start time that the countdown
 * has reached, which turns "scheduled" into "live" without new data. All sizes come from
 * getHeaderMeasures, so that picture, texts and backdrop stay aligned in both layouts.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { RadiusStyle } from '~/kit/constants';
import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import { ImageIndicator } from '~/kit/images/ImageIndicator';
import { KitImage, KitTouchable } from '~/kit/KitComponents';
import { getNativeTopBarHeight } from '~/kit/NativeHelpers';
import type { ListItem } from '~/kit/rows/ListItem';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { TilePicture } from '~/kit/tiles/TilePicture';
import { KitColors, KitFontSize, KitRadius, KitSpacing } from '~/kit/tokens';
import { transparentHexColor } from '~/kit/utilities/colors';
import { LiveCountdown } from '~/player/poster/LiveCountdown';

import { getStreamState } from './broadcast';
import { HeroMetadata } from './HeroMetadata';
import {
  getHeaderMeasures,
  HERO_IMAGE_LINEAR_FILL_HEIGHT,
  HERO_IMAGE_SOLID_FILL_HEIGHT,
  IMAGE_RATIO,
} from './measures';

interface MediaTabHeaderProps {
  /** Absent while it loads, and in an app without media. */
  item?: ListItem;
  silhouetteLogoImage: string;
}

/** The space that the shell's bars take from the top of the page. */
function useTopInset() {
  const { top } = useSafeAreaInsets();
  // Stays 0 except on Android, and there too until the height arrives or if the call rejects. The
  // padding can therefore grow after the first render.
  const [barHeight, setBarHeight] = useState(0);
  useEffect(() => {
    // on iOS, the safe area contains the bar
    if (hostPlatform === 'android') getNativeTopBarHeight().then(setBarHeight, () => {});
  }, []);
  // A safe area of 0 gives 0 as a whole, without bar or spacing. With a top of 24 and a bar of 56,
  // the result is 80 plus KitSpacing.l.
  return top && top + barHeight + KitSpacing.l;
}

/** The newest item of the media tab, or the stream that is running or starts soon. */
export function MediaTabHeader({ item = {}, silhouetteLogoImage }: MediaTabHeaderProps) {
  const { sizeClassV2, windowWidth } = useSizeClass();
  const topInset = useTopInset();
  // In size class XL the picture is 474 wide and 474 / (16 / 9), about 267, high. The block is
  // equally high there, and the backdrop reaches 72 further down.
  const { isHorizontal, gap, image, blockHeight, backdropExtraHeight } = getHeaderMeasures(
    sizeClassV2,
    windowWidth,
  );
  const startAt = item.broadcast?.start_at as string | undefined;
  /** The start that the countdown has reached. Not the id of the stream: its recording has the same one. */
  const [reachedStart, setReachedStart] = useState<string>();
  // Compares the start with the clock at the time of this render. Time that passes doesn't cause a
  // render by itself; the end of the countdown does, through setReachedStart.
  const loadedState = getStreamState(item.broadcast);
  // Comparing times rather than keeping a flag lets a postponed stream count down again: if 10:00
  // was reached and the start moves to 10:30, the two no longer match. A recording isn't
  // "scheduled", so an old value has no effect on it.
  const hasStarted = loadedState === 'scheduled' && startAt && startAt === reachedStart;
  const streamState = hasStarted ? 'live' : loadedState;
  // The fade below appends "00" to this colour for its transparent end, so it has to be a hex
  // colour without an alpha part.
  const average = item.averageHexColor || KitColors.N150;

  // False unless the stream is scheduled, so it can be used as a condition below. The key gives
  // another item a fresh countdown, while a postponed stream keeps its own.
  const countdown = streamState === 'scheduled' && (
    <LiveCountdown
      key={item.id}
      broadcastStartTime={startAt}
      broadcastStatus="scheduled"
      onCountdownEnd={() => setReachedStart(startAt)}
      hideOnEnd
      showLiveOnDate={false}
      showLiveStreamBeginShortly={false}
      numberFontSize={KitFontSize.xxl}
      labelFontSize={KitFontSize.s}
      colonStyle={styles.colon}
      style={styles.countdown}
    />
  );
  // Beside the picture, the texts get the same width and height as the picture, plus the gap. In
  // the vertical layout they are pinned to the bottom of the block.
  const metadata = (
    <HeroMetadata
      item={item}
      streamState={streamState}
      isHorizontal={isHorizontal}
      style={isHorizontal ? { ...image, marginLeft: gap } : styles.overPicture}
    />
  );

  // Later children lie on top: first the backdrop, then the picture, then the countdown, whose
  // layer lets touches through to the picture. In the vertical layout that layer is shorter than
  // the picture, because filling the block would centre the countdown over the solid band as well.
  return (
    <View style={[styles.header, { paddingTop: topInset }, isHorizontal && styles.horizontal]}>
      <Backdrop
        item={item}
        silhouetteLogoImage={silhouetteLogoImage}
        width={windowWidth}
        height={topInset + blockHeight + backdropExtraHeight}
      />
      <View style={[styles.hero, { width: image.width, height: blockHeight }]}>
        <KitTouchable
          onPress={item.action && (() => void dispatch(item.action))}
          aria-label={item.title}
          ripple={false}
          underlayColor="transparent"
          style={StyleSheet.absoluteFill}>
          <View style={[styles.fill, { backgroundColor: average }]}>
            <TilePicture
              data={{ image: item.image }}
              fixedWidthEnabled
              {...image}
              imageWidth={image.width}
              imageHeight={image.height}
              imageRadius={isHorizontal ? RadiusStyle.Medium : RadiusStyle.None}
              averageColor={average}
              silhouetteLogoImage={silhouetteLogoImage}
              silhouetteLogoImageSize={logoSize}
            />
            {!isHorizontal && (
              <>
                <LinearGradient
                  colors={[`${average}00`, average]}
                  style={[styles.fade, { bottom: HERO_IMAGE_SOLID_FILL_HEIGHT }]}
                />
                <LinearGradient colors={['#00000000', '#00000080']} style={styles.shade} />
              </>
            )}
          </View>
        </KitTouchable>
        {isHorizontal
          ? countdown && <View style={styles.overTile}>{countdown}</View>
          : countdown && (
              <View style={[styles.overTile, { height: image.height - KitSpacing.xl }]}>
                {countdown}
              </View>
            )}
        {!isHorizontal && metadata}
      </View>
      {isHorizontal && metadata}
    </View>
  );
}

/**
 * Has to stand above the styles, which read it while the module loads.
 */
const logoSize = 143;

interface BackdropProps extends MediaTabHeaderProps {
  /**
   * Required here, since MediaTabHeader has already replaced a missing item with an empty one.
   */
  item: ListItem;
  width: number;
  height: number;
}

/** The item's picture in its own colours, behind the header and the first row. */
function Backdrop({ item, silhouetteLogoImage, width, height }: BackdropProps) {
  const average = item.averageHexColor || KitColors.N150;
  const vibrant = item.vibrantHexColor || KitColors.N150;
  // The order makes the layers: the logo is at the bottom, the picture covers it, then come three
  // tints and a gradient to black. The whole is positioned absolutely, so it adds no height to the
  // header, and it takes no touches.
  return (
    <View style={[styles.backdrop, { width, height }]}>
      {silhouetteLogoImage ? (
        <KitImage source={{ uri: silhouetteLogoImage }} resizeMode="contain" style={styles.logo} />
      ) : null}
      <ImageIndicator
        image={item.image}
        imageWidth={width}
        imageHeight={width / IMAGE_RATIO}
        style={StyleSheet.absoluteFill}
      />
      {[transparentHexColor(average, 80), transparentHexColor(vibrant, 15), '#00000066'].map(
        backgroundColor => (
          <View key={backgroundColor} style={[StyleSheet.absoluteFill, { backgroundColor }]} />
        ),
      )}
      <LinearGradient colors={['#00000000', '#000000']} style={StyleSheet.absoluteFill} />
    </View>
  );
}

/**
 * In the vertical layout, `fade` starts 62 above the bottom and is 105 high, so it ends in the
 * average colour just where the solid band begins. `shade` covers both parts, 167 in all.
 */
const styles = StyleSheet.create({
  header: { alignItems: 'center', width: '100%' },
  horizontal: { flexDirection: 'row', justifyContent: 'center' },
  backdrop: { position: 'absolute', top: 0, overflow: 'hidden', pointerEvents: 'none' },
  logo: {
    position: 'absolute',
    alignSelf: 'center',
    width: logoSize,
    height: logoSize,
    opacity: 0.3,
  },
  hero: { borderRadius: KitRadius.m, overflow: 'hidden' },
  fill: { width: '100%', height: '100%' },
  fade: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: HERO_IMAGE_LINEAR_FILL_HEIGHT,
  },
  shade: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    height: HERO_IMAGE_LINEAR_FILL_HEIGHT + HERO_IMAGE_SOLID_FILL_HEIGHT,
  },
  overTile: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  overPicture: { position: 'absolute', left: 0, right: 0, bottom: 0, padding: KitSpacing.l },
  countdown: { backgroundColor: transparentHexColor(KitColors.N1000, 90.2) },
  colon: { marginHorizontal: 2, opacity: 0.75 },
});
