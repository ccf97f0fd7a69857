import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '~/kit/host';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitRadius, KitShadow } from '~/kit/tokens';
import { KitPlayer } from '~/player/KitPlayer';

import { AspectRatioBox } from '../frame/AspectRatioBox';
import { ImageContainer } from '../frame/ImageContainer';
import { getLiveChatPath } from '../mediaPaths';
import type { MediaItem } from '../mediaRecords';
import { useKitPlayerProps } from '../player/useKitPlayerProps';
import { MediaControls } from './MediaControls';

/** The picture of a media item, with what is needed to play it. */
export const MediaPlayer = ({ mediaItem }: { mediaItem?: MediaItem }) => (
  <AspectRatioBox style={[styles.frame, KitShadow.xl]}>
    <View style={styles.clip}>
      {mediaItem && hostPlatform === 'web' ? (
        <BrowserPlayer key={mediaItem.id} mediaItem={mediaItem} />
      ) : (
        <>
          <ImageContainer image={mediaItem?._embedded?.images?.[0]} />
          {mediaItem && <MediaControls mediaItem={mediaItem} />}
        </>
      )}
    </View>
  </AspectRatioBox>
);

/**
 * Browsers have no shell, so the page plays the item itself. `autoplay` in the page's address starts
 * it at once, and `t` is the second at which it starts.
 */
function BrowserPlayer({ mediaItem }: { mediaItem: MediaItem }) {
  const { customPath } = useShellContext().url;
  const { push, params } = useRouter();
  const navigation = useContext(NavigationContext);
  const player = useKitPlayerProps(
    mediaItem,
    () => push(getLiveChatPath(customPath, mediaItem.id)),
    Number(params.t) || undefined,
  );

  // in a stack, the page stays mounted behind the next one
  const pause = useEffectEvent(() => player.ref.current?.pause());
  useEffect(() => navigation?.addListener('blur', () => pause()), [navigation]);

  return (
    <KitPlayer
      {...player}
      isFullHeight
      // a live stream with a chat plays on the chat's page, which a press on Play opens
      autoPlay={'autoplay' in params && !player.onPlayOverride}
    />
  );
}

const styles = StyleSheet.create({
  frame: { borderRadius: KitRadius.m },
  clip: { flex: 1, borderRadius: KitRadius.m, overflow: 'hidden' },
});
