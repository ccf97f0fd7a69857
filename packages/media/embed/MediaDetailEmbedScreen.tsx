/*
 * Renders a single player over the whole window, without the sections of the detail page. The
 * outer component sets up the root, size class and safe area that a page otherwise gets from its
 * surroundings, and the inner one reads the shell context and the switches in the query to
 * configure the player.
 */
import debug from 'debug';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { openLink } from '~/kit/html/links';
import { KitSafeAreaProvider } from '~/kit/layout/KitSafeArea';
import { EnsureRootWrapper } from '~/kit/RootWrapper';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClassContextProvider } from '~/kit/sizes/SizeClass';
import { KitPlayer } from '~/player/KitPlayer';

import { getLiveChatPath } from '../mediaPaths';
import type { MediaItem } from '../mediaRecords';
import { useKitPlayerProps } from '../player/useKitPlayerProps';
import { useEmbedQuerySwitches } from './embedSwitches';

const log = debug('keld:media:mediaDetailEmbed:index');

interface MediaDetailEmbedProps {
  mediaItem: MediaItem;
}

/** A player that fills its window, for an iframe on a church's own website. */
export function MediaDetailEmbedScreen({ mediaItem }: MediaDetailEmbedProps) {
  log(`Launching media detail embed screen in ${hostPlatform}`);
  // The key mounts a new player for another item, so that nothing of the previous item's playback
  // is carried over.
  return (
    <EnsureRootWrapper>
      <SizeClassContextProvider>
        <KitSafeAreaProvider>
          <MediaDetailEmbedApp key={mediaItem.id} mediaItem={mediaItem} />
        </KitSafeAreaProvider>
      </SizeClassContextProvider>
    </EnsureRootWrapper>
  );
}

function MediaDetailEmbedApp({ mediaItem }: MediaDetailEmbedProps) {
  const { app, url } = useShellContext();
  const { info, shareable, logoWatermark } = useEmbedQuerySwitches();
  const path = getLiveChatPath(url.customPath, mediaItem.id);
  // The live chat opens as a link to the web app, not through the router, because this window
  // holds only the player. No start time is passed, unlike on the detail page.
  const player = useKitPlayerProps(
    mediaItem,
    () => void openLink(`${getEnvironment().webAppHost}/u${path}`),
  );
  // The watermark needs both the switch and a logo in the app's branding. Giving is always offered
  // here, while info and sharing follow their switches.
  return (
    <View style={styles.window}>
      <KitPlayer
        {...player}
        isFullHeight
        featureGiving
        featureInfo={info}
        featureShareable={shareable}
        logoWatermark={logoWatermark ? app.branding?.silhouetteLogo : undefined}
      />
    </View>
  );
}

/**
 * In browsers, a fixed position fills the iframe whatever the height of the elements around it.
 * React Native's style type doesn't cover this, hence the cast.
 */
const styles = StyleSheet.create({
  window:
    hostPlatform === 'web'
      ? ({ position: 'fixed', width: '100%', height: '100%' } as unknown as ViewStyle)
      : { flex: 1 },
});
