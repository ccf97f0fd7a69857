import { hostPlatform } from '~/kit/host';
import { openAddress } from '~/kit/openAddress';

/** Shows a place in the maps app, which knows the way there. */
export function openMap(latitude: number, longitude: number) {
  const place = `${latitude},${longitude}`;
  const addresses = {
    web: `https://maps.google.com/maps?q=${place}`,
    ios: `https://maps.apple.com/?ll=${place}&q=${place}`,
    android: `geo:${place}?q=${place}`,
  };
  void openAddress(addresses[hostPlatform], { inNewTab: true });
}
