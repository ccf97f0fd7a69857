import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import settings from '#settings';

import { getEnvironment } from '~/kit/environment';
import { Picture } from '~/kit/images/Picture';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

interface MapPreviewProps {
  latitude: number;
  longitude: number;
  /** Shown instead of the map when there is none, as without a key. */
  title?: string;
  /** Draws a circle around the place instead of a marker. In metres. */
  radius?: number;
  /** In points. */
  height?: number;
  style?: StyleProp<ViewStyle>;
}

/** The largest picture that the service draws, in points. */
const maxWidth = 640;

/** How many metres one point of the map shows. */
const metresPerPoint = (latitude: number, zoom: number) =>
  (156_543 * Math.cos((latitude * Math.PI) / 180)) / 2 ** zoom;

/** A picture of a map, with the place in its middle. */
export function MapPreview({
  latitude,
  longitude,
  title,
  radius,
  height = 176,
  style,
}: MapPreviewProps) {
  const [hasFailed, setFailed] = useState(false);
  const key = getEnvironment().googleMapsKey;
  const zoom = radius ? zoomFor(latitude, radius, height) : 15;
  const diameter = radius ? (2 * radius) / metresPerPoint(latitude, zoom) : 0;
  const query = new URLSearchParams({
    center: `${latitude},${longitude}`,
    zoom: String(zoom),
    size: `${maxWidth}x${height}`,
    scale: '2',
    ...(!radius && { markers: `${latitude},${longitude}` }),
    key: key ?? '',
  });
  return (
    <View style={[styles.map, { height }, style]}>
      {key ? (
        <Picture
          accessibilityLabel={hasFailed ? '' : (title ?? '')}
          source={`${settings.staticMaps}?${query}`}
          contentFit="cover"
          onLoad={() => setFailed(false)}
          onError={() => setFailed(true)}
          style={StyleSheet.absoluteFill}
        />
      ) : null}
      {key && !hasFailed ? (
        radius && <View style={[styles.circle, { width: diameter, height: diameter }]} />
      ) : (
        <>
          <KitIcon name="not-filled-location" size={28} color={KitColors.N500} />
          <KitText center>{title}</KitText>
        </>
      )}
    </View>
  );
}

/** The largest scale at which the whole circle fits. */
function zoomFor(latitude: number, radius: number, height: number) {
  const metres = (2.2 * radius) / height;
  return Math.floor(Math.log2(metresPerPoint(latitude, 0) / metres));
}

const styles = StyleSheet.create({
  map: {
    maxWidth,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.s,
    borderRadius: KitRadius.m,
    overflow: 'hidden',
    backgroundColor: KitColors.N100,
  },
  circle: {
    borderWidth: 1,
    borderColor: KitColors.N900,
    borderRadius: KitRadius.full,
    backgroundColor: 'rgba(0, 0, 0, 0.2)',
  },
});
