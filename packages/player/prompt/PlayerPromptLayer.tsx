/*
 * Lays the prompt over a player that does not push its time into React. The parent calls `update`
 * through the ref, which runs `updateTime`; the resulting time goes into a playback state built
 * here, and `PlayerPrompt` decides from that whether to show.
 */
import { type Ref, type RefObject, useImperativeHandle, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { KitSpacing } from '~/kit/tokens';

import type { PlayerVideoHandle } from '../video/PlayerVideoProps';
import { usePlayerVideoCurrentTime } from '../video/usePlayerVideoCurrentTime';
import { PlayerPrompt, usePlayerPromptSize } from './PlayerPrompt';

interface PlayerPromptLayerProps {
  ref: Ref<{ update(): void }>;
  appKey: string;
  mediaItemShortCode: string;
  isPlaying: boolean;
  playerVideoRef: RefObject<PlayerVideoHandle | null>;
}

/** The prompt over `KitPlayer`. Touches beside it reach the player. */
export function PlayerPromptLayer({
  ref,
  playerVideoRef,
  appKey,
  ...playing
}: PlayerPromptLayerProps) {
  // In seconds: 12.5 is passed on as 12500 ms. Negative times become 0, which `usePrompt` takes as
  // not ready.
  const { currentTime, updateTime } = usePlayerVideoCurrentTime(playerVideoRef);
  useImperativeHandle(ref, () => ({ update: updateTime }));
  // The initializer function runs once per mount, so all events of one mount share the id.
  const [playId] = useState(() => `liveChat.${Date.now()}`);
  const { width } = useWindowDimensions();
  const { maxWidth } = usePlayerPromptSize();
  // Too narrow for the widest card plus the layer's padding on both sides, so the card is
  // centered.
  const isNarrow = width < maxWidth + 2 * KitSpacing.xl;
  return (
    <View style={[styles.layer, { alignItems: isNarrow ? 'center' : 'flex-end' }]}>
      <PlayerPrompt
        appKey={appKey}
        playback={{
          ...playing,
          playId,
          isLiveStream: true,
          isSeekable: true,
          positionMsec: Math.max(0, currentTime * 1000),
        }}
        style={{ marginHorizontal: 0 }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, padding: KitSpacing.xl, pointerEvents: 'box-none' },
});
