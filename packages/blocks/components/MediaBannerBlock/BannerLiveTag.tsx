/*
 * Pins a LIVE badge to the top right corner of its parent, which decides when to mount it.
 */
import { StyleSheet } from 'react-native';

import { KitBadge } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

export const BannerLiveTag = () => (
  <KitBadge text="LIVE" color="live" size="l" style={styles.tag} />
);

const styles = StyleSheet.create({
  tag: { position: 'absolute', top: KitSpacing.m, right: KitSpacing.m },
});
