import { Fragment, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { tellShell } from '~/kit/askShell';
import { dispatch } from '~/kit/dispatch';
import { useIsDue } from '~/kit/hooks/useIsDue';
import { EActionHandlers, PresentationStyle } from '~/kit/ShellAction';
import { ProgressBand } from '~/kit/tiles/ProgressBand';
import { useLatestMediaPlay } from '~/media/useLatestMediaPlay';
import { useMediaStatus } from '~/media/useMediaStatus';
import { useStreamStart } from '~/media/useStreamStart';

import type { BlockData } from '../../BlockData';
import { useBlockPageContext } from '../../page/BlockPageContext';
import { BannerLiveCountdown } from './BannerLiveCountdown';
import { BannerLiveTag } from './BannerLiveTag';
import { BannerPlayButtons } from './BannerPlayButtons';
import { Ended, Problem, Waiting } from './PosterMessages';

export interface PosterControlsProps {
  playlistUrl?: string;
  mediaItemId?: string;
  authProviderId?: string;
  /** Shown instead of the controls. */
  blocks?: BlockData[];
  /** The average colour of the poster. */
  color: string;
}

/** The controls on a poster: a countdown, buttons to play or resume, or a message. */
export function PosterControls({
  playlistUrl = '',
  mediaItemId = '',
  authProviderId,
  blocks,
  color,
}: PosterControlsProps) {
  const status = useMediaStatus({ playlistUrl, enablePolling: true, authProviderId });
  const { broadcastData, broadcastStatus, broadcastStarted, hasAudio, hasVideo } = status;
  const { mediaPlay, isLoading: isProgressLoading } = useLatestMediaPlay(mediaItemId);
  const isProgressLate = useIsDue(1000);
  const { progress_ms: progress = 0, duration_ms: duration = 0 } = mediaPlay ?? {};

  const action = { url: playlistUrl, authProviderId };
  const hasLiveChat = status.isPolling && broadcastData?.chat?.enabled;
  const play = () =>
    void dispatch({
      handler: hasLiveChat ? EActionHandlers.NativeShell : EActionHandlers.Video,
      presentationStyle: PresentationStyle.Modal,
      ...action,
      positionMsec: 0,
      moduleCommand: { route: `/live/${mediaItemId}` },
    });
  const resume = () =>
    void dispatch({ handler: EActionHandlers.Video, ...action, positionMsec: progress });
  const listen = () =>
    void dispatch({ handler: EActionHandlers.Audio, ...action, positionMsec: 0 });

  useStreamStart(status, () => {
    if (hasVideo) play();
    else if (hasAudio) listen();
  });

  const hasMedia = hasAudio || hasVideo;
  useEffect(() => {
    if (hasMedia) tellShell(shell => shell.setCurrentScreenHasMedia(true));
  }, [hasMedia]);

  const isOver = broadcastStatus === 'ended' || broadcastStatus === 'never-happened';
  const isComing =
    broadcastData && !isOver && (broadcastStatus === 'scheduled' || !broadcastStarted);
  const isUnknown = !status.playlistData || (broadcastData && broadcastStatus === 'none');

  function middle() {
    if (!playlistUrl || isComing) return null;
    if (isUnknown && status.error) return <Problem text={status.error} />;
    // a live stream doesn't wait for the progress, because it can't be resumed
    const awaitsProgress = isProgressLoading && !isProgressLate && !status.isOnAir;
    if (isUnknown || awaitsProgress) return <Waiting on={color} />;
    if (isOver) return <Ended />;
    if (!hasMedia) return null;
    return <BannerPlayButtons onPlay={play} onResume={resume} {...{ progress, duration }} />;
  }

  return (
    <>
      {status.isOnAir && <BannerLiveTag />}
      {blocks ? <BlocksOnPoster blocks={blocks} /> : middle()}
      {isComing && <BannerLiveCountdown untilDate={broadcastData.start_at} />}
      {mediaPlay && (
        <ProgressBand
          percentage={duration && Math.round((Math.min(progress, duration) * 100) / duration)}
          duration={duration}
        />
      )}
    </>
  );
}

function BlocksOnPoster({ blocks }: { blocks: BlockData[] }) {
  const { renderBlock } = useBlockPageContext();
  return (
    <View style={styles.blocks}>
      {blocks.map((block, index) => (
        <Fragment key={index}>{renderBlock(block, { ...block?.props, index })}</Fragment>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  blocks: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
});
