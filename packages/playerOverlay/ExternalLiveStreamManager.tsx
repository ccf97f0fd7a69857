import debug from 'debug';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { playPauseMediaPlayer } from '~/kit/NativeHelpers';
import type { MediaPlaybackState } from '~/kit/PlatformBridge';
import { KitColors, KitShadow, KitSpacing } from '~/kit/tokens';
import { isUnauthorized } from '~/kit/utilities/failures';
import type { MediaItem } from '~/media/mediaRecords';
import { MediaItemService } from '~/service/MediaItemService';

const log = debug('umo:playeroverlay:components:ExternalLiveStreamManager');

const pollMs = 10_000;
/** After too many requests, or after several failures in a row. */
const longPauseMs = 300_000;
const maxFailures = 5;

/**
 * Follows the media item of a live stream that isn't a broadcast of the platform, while it plays. The
 * church can withdraw the item at any time.
 */
function useWithdrawal(appKey: string, shortCode = '', isPlaying: boolean) {
  const [found, setFound] = useState<MediaItem>();
  const item = found?.short_code === shortCode ? found : undefined;
  const isBroadcast = Boolean(item?._embedded?.broadcast);
  const isWatching = Boolean(appKey && shortCode && isPlaying && !isBroadcast);

  useEffect(() => {
    if (!isWatching) return;
    let timer: ReturnType<typeof setTimeout>;
    let failures = 0;
    let isStopped = false;

    async function poll() {
      log('polling for media item status');
      const response = await MediaItemService.getAll({
        appKey,
        // not only published items: a withdrawn one must come back with its new status
        filters: [
          ['app_key', appKey],
          ['short_code', shortCode],
        ],
        includes: ['broadcast'],
      });
      const { ok, status, body } = response;
      const current: MediaItem | undefined = body?._embedded?.['media-items']?.[0];
      // also after a stop: a withdrawn item pauses the player at once, but it may be published again
      if (current) setFound(current);
      if (isStopped || isUnauthorized(response)) return;
      failures = ok ? 0 : failures + 1;
      const isOverloaded = status === 429 || failures > maxFailures;
      if (isOverloaded) failures = 0;
      timer = setTimeout(poll, isOverloaded ? longPauseMs : pollMs);
    }
    void poll();
    return () => {
      isStopped = true;
      clearTimeout(timer);
    };
  }, [appKey, shortCode, isWatching]);

  return Boolean(item?.status) && item?.status !== 'published' && !isBroadcast;
}

interface ExternalLiveStreamManagerProps {
  appKey: string;
  /** What the shell's player does. */
  playback: MediaPlaybackState;
}

/** Pauses a live stream that the church has withdrawn, and says that it is gone. */
export function ExternalLiveStreamManager({ appKey, playback }: ExternalLiveStreamManagerProps) {
  const { t } = useTranslation('media');
  const { isBuffering, isLiveStream, isPlaying, isSeeking, mediaItemShortCode } = playback;
  const isLive = Boolean(isLiveStream);
  const isWithdrawn =
    useWithdrawal(appKey, mediaItemShortCode, isLive && Boolean(isPlaying)) && isLive;
  const isSettled = !isBuffering && !isSeeking;

  const mustPause = isWithdrawn && isSettled && Boolean(isPlaying);
  useEffect(() => {
    if (mustPause) playPauseMediaPlayer();
  }, [mustPause]);

  if (!isWithdrawn || !isSettled) return null;
  return (
    <View role="alert" style={styles.shade}>
      <View style={[styles.card, KitShadow.l]}>
        <KitText subtitle extraBold center color={KitColors.N1000}>
          {t('errorMessageStreamNoLongerAvailable')}
        </KitText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  shade: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#00000088',
  },
  card: {
    marginHorizontal: KitSpacing.xxl,
    padding: KitSpacing.l,
    borderRadius: 10,
    backgroundColor: KitColors.N0,
  },
});
