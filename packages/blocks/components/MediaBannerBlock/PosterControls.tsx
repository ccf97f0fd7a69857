/*
 * Turns the playback state from useShellPlayback into what lies on the poster. The middle shows
 * either the caller's blocks or the one element that belongs to the state, while the live tag, the
 * countdown and the progress band each depend on a value of their own. The buttons call back into
 * the hook, which also receives the action that opens the live chat.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';

import { dispatch } from '~/kit/dispatch';
import { EActionHandlers, PresentationStyle } from '~/kit/ShellAction';
import { ProgressBand } from '~/kit/tiles/ProgressBand';
import { useShellPlayback } from '~/media/useShellPlayback';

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
  const moduleCommand = { route: `/live/${mediaItemId}` };
  const { state, startsAt, mediaPlay, ...playback } = useShellPlayback({
    playlistUrl,
    mediaItemId,
    authProviderId,
    moduleCommand,
    // Opens the playlist from its beginning in a modal shell screen. The hook decides when to call
    // this, and void drops the result, so the hook can't wait for it.
    openLiveChat: () =>
      void dispatch({
        handler: EActionHandlers.NativeShell,
        presentationStyle: PresentationStyle.Modal,
        url: playlistUrl,
        authProviderId,
        positionMsec: 0,
        moduleCommand,
      }),
  });

  // An element is created for each state, but only the chosen one is mounted, so the others run no
  // hooks or animations. Spreading mediaPlay while it is undefined adds no props.
  const middle = {
    empty: null,
    failed: <Problem text={playback.error} />,
    loading: <Waiting on={color} />,
    ended: <Ended />,
    playable: (
      <BannerPlayButtons onPlay={playback.play} onResume={playback.resume} {...mediaPlay} />
    ),
  };

  // An empty array of blocks is truthy and still hides the middle. For the band, 6000 of 60000
  // gives 10 percent, and a duration of 0 is replaced by 1 to avoid dividing by zero.
  return (
    <>
      {playback.isOnAir && <BannerLiveTag />}
      {blocks ? <BlocksOnPoster blocks={blocks} /> : middle[state]}
      {startsAt && <BannerLiveCountdown untilDate={startsAt} />}
      {mediaPlay && (
        <ProgressBand
          percentage={Math.round((mediaPlay.progress * 100) / (mediaPlay.duration || 1))}
          duration={mediaPlay.duration}
        />
      )}
    </>
  );
}

/**
 * Passes each block its position, which replaces an index in the block's own props. The position
 * is also the key, so blocks that swap places would take over each other's state.
 */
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
