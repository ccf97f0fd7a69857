import { StyleSheet, View } from 'react-native';

import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { KitColors } from '~/kit/tokens';

import type { KitPlayerProps } from './KitPlayerProps';

const { StartedRoot } = loadWhenStarted(
  () => import('./Player').then(({ Player }) => Player),
  ({ isFullHeight }: KitPlayerProps) => (
    <View style={[styles.placeholder, !isFullHeight && styles.wide]} />
  ),
);

/**
 * Plays a video, audio or live stream where a screen places it, with its own controls. Its scripts
 * load when it mounts, so that other pages don't need them.
 */
export const KitPlayer = (props: KitPlayerProps) => (
  // another item starts anew: with its own poster, position and analytics
  <StartedRoot key={props.data.mediaItemShortCode} {...props} />
);

const styles = StyleSheet.create({
  placeholder: { width: '100%', height: '100%', backgroundColor: KitColors.N1000 },
  wide: { height: undefined, aspectRatio: 16 / 9 },
});
