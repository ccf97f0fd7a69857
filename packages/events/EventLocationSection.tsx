/*
 * Shows where an event takes place, as an underlined address and, where possible, a map; pressing
 * either dispatches the same `map` action. The address appears at once, but the map waits for
 * `useMapPlace`, which needs valid coordinates, a device that can embed a map and a configured
 * key. If one of these is missing, the section works with the address alone.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, TouchableOpacity } from 'react-native';

import { dispatch } from '~/kit/dispatch';
import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { KitText } from '~/kit/KitComponents';
import { getGooglePlayServicesAvailable } from '~/kit/NativeHelpers';
import { KitShadow, KitSpacing } from '~/kit/tokens';
import { useSchemeColors } from '~/kit/useSchemeColors';
import { MapPreview } from '~/places/MapPreview';

import { type EventFeedLocation, getLocationAddressAsString, headerAspectRatio } from './eventFeed';

/** Of the picture that is requested, in points. */
const mapHeight = 360;

/** Whether this device can show a map inside the page. Never rejects. */
export async function canEmbedMap() {
  if (hostPlatform === 'ios') return true;
  // Platforms other than iOS and Android, such as the web, get no embedded map.
  if (hostPlatform !== 'android') return false;
  // A failed check counts as a no, which is why callers need no `catch`.
  return Boolean(await getGooglePlayServicesAvailable().catch(() => false));
}

/**
 * Accepts numbers and numeric strings: "39.7" becomes 39.7. A missing value becomes the text
 * "undefined" or "null", and so NaN.
 */
const toNumber = (value?: number | string) => parseFloat(String(value));

/** The coordinates, once it is clear that the device can show them on a map. */
function useMapPlace({ latitude, longitude }: EventFeedLocation) {
  const place = { latitude: toNumber(latitude), longitude: toNumber(longitude) };
  // The sum is NaN as soon as one of the two is, so one test covers both. A coordinate of 0 stays
  // valid, which a plain truth test would reject.
  const hasPlace = !Number.isNaN(place.latitude + place.longitude);
  const [canEmbed, setCanEmbed] = useState(false);
  useEffect(() => {
    // Asks only when there is something to show. Other coordinates don't ask again, because the
    // answer depends on the device and not on the place.
    if (hasPlace) canEmbedMap().then(setCanEmbed);
  }, [hasPlace]);
  // `canEmbed` starts as false, so the first render never has a map, not even on iOS.
  return hasPlace && canEmbed && getEnvironment().googleMapsKey ? place : undefined;
}

/** The address of the event and a map. Both open the directions to it. */
export function EventLocationSection({ location }: { location: EventFeedLocation }) {
  const { t } = useTranslation('events');
  const colors = useSchemeColors();
  const place = useMapPlace(location);
  const address = getLocationAddressAsString(location);
  // Uses the location from the feed rather than `place`, so the address link also works when there
  // is no map.
  const openMap = () => {
    const { latitude, longitude } = location as { latitude?: number; longitude?: number };
    void dispatch({ handler: 'map', address, latitude, longitude });
  };
  return (
    <>
      <KitText bold color={colors.textStrong}>
        {t('location')}
      </KitText>
      {address ? (
        <TouchableOpacity
          role="link"
          activeOpacity={0.5}
          testID="touchableAddress"
          onPress={openMap}
          style={styles.address}>
          <KitText color={colors.textSoft} style={styles.link}>
            {address}
          </KitText>
        </TouchableOpacity>
      ) : null}
      {place && (
        <TouchableOpacity
          role="link"
          aria-label={address || undefined}
          testID="touchableMap"
          onPress={openMap}
          style={styles.map}>
          <MapPreview {...place} title={address} height={mapHeight} style={styles.picture} />
        </TouchableOpacity>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  address: { marginTop: KitSpacing.xs },
  link: { textDecorationLine: 'underline' },
  map: { marginTop: KitSpacing.s, ...KitShadow.s },
  /** As wide as the column. */
  picture: { height: 'auto', aspectRatio: headerAspectRatio },
});
