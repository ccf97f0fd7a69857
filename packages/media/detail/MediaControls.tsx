/*
 * Shows what lies over a media item's picture while the shell, not the page, does the playing.
 * `useShellPlayback` is the single source here: it gets the item's playlist address and callbacks,
 * and returns a state, the functions to play and resume, and the progress. The state picks one
 * element for the middle, while the live badge, the countdown and the progress band each depend on
 * a value of their own. So they can appear along with any state, for example a countdown over the
 * play buttons.
 */
import { NavigationContext } from '@react-navigation/native';
import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { KitBadge, KitLoader, KitText } from '~/kit/KitComponents';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { ProgressBand } from '~/kit/tiles/ProgressBand';
import { KitColors, KitFontSize, KitSpacing } from '~/kit/tokens';
import { transparentHexColor } from '~/kit/utilities/colors';
import type { BroadcastStatus } from '~/player/KitPlayerProps';
import { LiveCountdown } from '~/player/poster/LiveCountdown';

import { getMediaItemCastUrl } from '../getMediaItemCastUrl';
import { getLiveChatPath } from '../mediaPaths';
import type { MediaItem } from '../mediaRecords';
import { getPlaylistUrl } from '../playlistUrl';
import { useShellPlayback } from '../useShellPlayback';
import { PlayAndListenButtons } from './PlayAndListenButtons';

/** The controls over an item's picture on phones, where the shell's player plays the item. */
export function MediaControls({ mediaItem }: { mediaItem: MediaItem }) {
  const { customPath } = useShellContext().url;
  const { push } = useRouter();
  // Read from the context directly because `useNavigation` throws outside a navigator. Here the
  // value is then undefined, and the optional call below skips `setParams`.
  const navigation = useContext(NavigationContext);
  const { state, mediaPlay, ...playback } = useShellPlayback({
    mediaItemId: mediaItem.id,
    playlistUrl: getPlaylistUrl(mediaItem.id),
    authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
    openLiveChat: () => push(getLiveChatPath(customPath, mediaItem.id)),
    // the header plays this address on the connected cast receiver
    onPlayRecording: () =>
      navigation?.setParams({ castUrl: getMediaItemCastUrl(mediaItem) } as object),
  });

  // One entry for each state of the playback. All elements are created on each render, but only
  // the chosen one is mounted, so the loader's delay starts when the state becomes `loading`.
  const middle = {
    empty: null,
    failed: <Message text={playback.error} />,
    loading: <KitLoader delay={500} />,
    ended: <Ended />,
    playable: (
      <PlayAndListenButtons onPlay={playback.play} onResume={playback.resume} {...mediaPlay} />
    ),
  };
  // The percentage is rounded to a whole number: a progress of 30 with a duration of 120 gives 25.
  // A duration of 0 is replaced by 1, so that an item without a known length and with no progress
  // gives 0 instead of NaN.
  return (
    <View style={styles.layer}>
      {playback.isOnAir && <KitBadge text="LIVE" color="live" size="l" style={styles.live} />}
      {middle[state]}
      {playback.startsAt && (
        <LiveCountdown
          broadcastStartTime={playback.startsAt}
          broadcastStatus={playback.broadcastStatus as BroadcastStatus}
          numberFontSize={KitFontSize.xxl}
          labelFontSize={KitFontSize.s}
          colonStyle={styles.colon}
          liveOnTextStyle={styles.liveOn}
          style={styles.countdown}
        />
      )}
      {mediaPlay && (
        <ProgressBand
          percentage={Math.round((mediaPlay.progress * 100) / (mediaPlay.duration || 1))}
          duration={mediaPlay.duration}
        />
      )}
    </View>
  );
}

/**
 * A component of its own, so that the translations of `media` are asked for only once a stream has
 * ended.
 */
function Ended() {
  const { t } = useTranslation('media');
  return <Message text={t('liveStreamEnded')} />;
}

/**
 * Fills the whole layer and comes after the live badge, so its dark background is drawn over the
 * badge as well as the picture.
 */
const Message = ({ text }: { text: string }) => (
  <View style={[styles.layer, styles.message]}>
    <KitText white extraBold center fontSize={24} lineHeight={30}>
      {text}
    </KitText>
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  message: { padding: KitSpacing.l, backgroundColor: '#000000dd' },
  live: { position: 'absolute', left: KitSpacing.xl, bottom: KitSpacing.xl },
  countdown: {
    paddingHorizontal: KitSpacing.xl,
    paddingTop: KitSpacing.l,
    paddingBottom: KitSpacing.xl,
    backgroundColor: transparentHexColor(KitColors.N1000, 90.2),
  },
  colon: { marginHorizontal: 2, opacity: 0.75 },
  liveOn: { marginBottom: KitSpacing.m, opacity: 1 },
});
