import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useState } from 'react';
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
import { useAddressedStart } from './useAddressedStart';

/** The picture of a media item, with what is needed to play it. */
export const MediaPlayer = ({ mediaItem }: { mediaItem?: MediaItem }) => (
  <AspectRatioBox style={[styles.frame, KitShadow.xl]}>
    <View style={styles.clip}>
      {mediaItem && hostPlatform === 'web' ? (
        <BrowserPlayer mediaItem={mediaItem} />
      ) : (
        <>
          <ImageContainer image={mediaItem?._embedded?.images?.[0]} />
          {mediaItem && <MediaControls mediaItem={mediaItem} />}
        </>
      )}
    </View>
  </AspectRatioBox>
);

type AddressedStart = ReturnType<typeof useAddressedStart>;

/** Browsers have no shell, so the page plays the item itself. */
function BrowserPlayer({ mediaItem }: { mediaItem: MediaItem }) {
  const { link, ...start } = useAddressedStart();
  return <PagePlayer key={`${mediaItem.id} ${link}`} {...start} mediaItem={mediaItem} />;
}

interface PagePlayerProps extends Pick<AddressedStart, 'start' | 'finish'> {
  mediaItem: MediaItem;
}

function PagePlayer({ mediaItem, start, finish }: PagePlayerProps) {
  const { customPath } = useShellContext().url;
  const { push } = useRouter();
  const navigation = useContext(NavigationContext);
  const player = useKitPlayerProps(
    mediaItem,
    () => push(getLiveChatPath(customPath, mediaItem.id)),
    start.at,
  );

  // in a stack, the page stays mounted behind the next one, and its player may load only then
  const [isLeft, setLeft] = useState(() => navigation?.isFocused() === false);
  const leave = useEffectEvent(() => {
    player.ref.current?.pause();
    setLeft(true);
  });
  useEffect(() => navigation?.addListener('blur', () => leave()), [navigation]);

  return (
    <KitPlayer
      {...player}
      isFullHeight
      // a live stream with a chat plays on the chat's page, which a press on Play opens
      autoPlay={start.isAutomatic && !isLeft && !player.onPlayOverride}
      onProgress={() => {
        player.onProgress();
        if (player.ref.current?.getPlayerState()?.hasPlayed) finish();
      }}
    />
  );
}

const styles = StyleSheet.create({
  frame: { borderRadius: KitRadius.m },
  clip: { flex: 1, borderRadius: KitRadius.m, overflow: 'hidden' },
});
