import { StyleSheet, View } from 'react-native';

import { KitLoader } from '~/kit/KitComponents';
import { loadScripts } from '~/kit/loadScripts';
import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { KitColors } from '~/kit/tokens';

import type { KitPlayerProps } from './KitPlayerProps';

const retryMs = 5000;

/** Never fails: without a connection, the rest of the page stays, and the player comes later. */
async function loadPlayer() {
  for (;;) {
    try {
      const { Player } = await loadScripts(() => import('./Player'));
      return Player;
    } catch {
      await new Promise(resolve => setTimeout(resolve, retryMs));
    }
  }
}

const Placeholder = ({ isFullHeight, prePlayPoster }: KitPlayerProps) => (
  <View
    style={[
      styles.placeholder,
      !isFullHeight && styles.wide,
      { backgroundColor: prePlayPoster?.color ?? KitColors.N1000 },
    ]}>
    <KitLoader white delay={1000} />
  </View>
);

const { StartedRoot } = loadWhenStarted(loadPlayer, Placeholder);

/**
 * Plays a video, audio or live stream where a screen places it, with its own controls. Its scripts
 * load when it mounts, so that other pages don't need them.
 */
export const KitPlayer = (props: KitPlayerProps) => (
  // another item starts anew: with its own poster, position and analytics
  <StartedRoot key={props.data.mediaItemShortCode} {...props} />
);

const styles = StyleSheet.create({
  placeholder: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    height: '100%',
  },
  wide: { height: undefined, aspectRatio: 16 / 9 },
});
