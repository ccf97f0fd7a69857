import { StyleSheet, View } from 'react-native';

import { KitLoader } from '~/kit/KitComponents';
import { loadScripts } from '~/kit/loadScripts';
import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { KitColors } from '~/kit/tokens';
import { wait } from '~/kit/utilities/wait';

import type { KitPlayerProps } from './KitPlayerProps';

const retryMs = 5000;

/** Never rejects: without a connection, it tries again until the player is loaded. */
async function loadPlayer() {
  for (;;) {
    try {
      const { Player } = await loadScripts(() => import('./Player'));
      return Player;
    } catch {
      await wait(retryMs);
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
 * Plays a video, audio or live stream inside a screen, with its own controls. Its scripts load when
 * it mounts, so that other pages don't load them.
 */
export const KitPlayer = (props: KitPlayerProps) => (
  // the key remounts the player for another item, which resets its poster, position and analytics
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
