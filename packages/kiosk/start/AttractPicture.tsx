/*
 * Fills its parent with a picture that moves in an endless, very slow loop. The picture configured
 * for the selected kiosk comes first, and an image built from the branding stands in when there is
 * none. One animated value drives scale and shift together, and the loop stops when the component
 * unmounts.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';

import { getEnvironment } from '~/kit/environment';
import { KitImage } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import type { Branding } from '~/kit/ShellData';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { useNativeDriver } from '~/kit/touch/feedback';

import { useKioskContext } from '../KioskContext';

/**
 * One full round. The picture is at its far points after 20 and 60 seconds, and back in the middle
 * after 40.
 */
const roundMs = 80_000;

/** The picture of the church, or its blurred logo. It drifts slowly, to spare the display. */
export function AttractPicture() {
  const { branding } = useShellContext().app;
  const { selectedKiosk } = useKioskContext();
  const { windowWidth, windowHeight } = useSizeClass();
  const [progress] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const drift = Animated.timing(progress, {
      toValue: 1,
      duration: roundMs,
      easing: Easing.linear,
      useNativeDriver,
    });
    const loop = Animated.loop(drift);
    loop.start();
    return () => loop.stop();
  }, [progress]);

  // Begins and ends at `start`, so the loop repeats without a jump.
  const through = (start: number, left: number, right: number) =>
    progress.interpolate({
      inputRange: [0, 0.25, 0.5, 0.75, 1],
      outputRange: [start, left, start, right, start],
    });
  // Any missing link in this chain, from no selected kiosk to no configured picture, leads to the
  // brand image.
  const picture = selectedKiosk?.kiosk_config?._embedded?.['background-image'];
  return (
    <KitImage
      source={{ uri: picture ? getKioskPictureUrl(picture.id) : getBrandPictureUrl(branding) }}
      style={StyleSheet.absoluteFill}
      animatedStyle={{
        transform: [
          { scale: through(1.2, 1.4, 1.4) },
          { translateX: through(0, -windowWidth / 10, windowWidth / 10) },
          { translateY: through(0, -windowHeight / 10, windowHeight / 10) },
        ],
      }}
    />
  );
}

/**
 * `URLSearchParams` encodes the id, so special characters in it can't break the query.
 */
export const getKioskPictureUrl = (id: string) =>
  `${getEnvironment().imagesHost}/image.png?${new URLSearchParams({ id })}`;

/**
 * The default covers a missing branding. An absent colour or logo id adds no parameter, because
 * spreading a falsy value adds nothing. `slice(1)` drops the leading `#`: `#336699` is sent as
 * `336699`.
 */
function getBrandPictureUrl({ iconBackgroundColor, brandLogoId }: Partial<Branding> = {}) {
  const query = new URLSearchParams({
    ...(iconBackgroundColor && { bg_color: iconBackgroundColor.slice(1) }),
    ...(brandLogoId && { logo_id: brandLogoId }),
    logo_scale: '70',
    redirect: '1',
    s: '180',
    f: 'blur',
  });
  return `${getEnvironment().imagesHost}/icon.png?${query}`;
}
