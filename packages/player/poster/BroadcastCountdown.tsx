/*
 * Decides whether a countdown covers the poster, and draws it with LiveCountdown. The decision
 * combines the start time as seen at mount, the broadcast status and whether the player is ready.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitFontSize, KitSpacing } from '~/kit/tokens';

import type { KitPlayerData } from '../KitPlayerProps';
import { calcTimeDiff, LiveCountdown } from './LiveCountdown';

/** Whether the player must count down to a broadcast, or wait for one that is late. */
export function useCountdown(
  { broadcastStartAt, broadcastStatus }: KitPlayerData,
  isPlayerReady: boolean,
) {
  // Read once, at mount. A viewer who arrives after the start has no countdown to finish, so then
  // only the status "scheduled" can show it.
  const [wasAhead] = useState(() => calcTimeDiff(broadcastStartAt) > 0);
  const [isPending, setPending] = useState(wasAhead);
  // Bridges the gap between the end of the countdown and a playable stream. It ends when
  // isPlayerReady turns true.
  const isWaiting = broadcastStatus === 'live' && wasAhead && !isPlayerReady;
  return {
    isShowing:
      Boolean(broadcastStartAt && broadcastStatus) &&
      (isPending || broadcastStatus === 'scheduled' || isWaiting),
    end: () => setPending(false),
  };
}

/** The countdown over the poster. */
export const BroadcastCountdown = ({ data, onEnd }: { data: KitPlayerData; onEnd(): void }) => (
  <View style={styles.middle}>
    <LiveCountdown
      broadcastStartTime={data.broadcastStartAt}
      broadcastStatus={data.broadcastStatus}
      onCountdownEnd={onEnd}
      numberFontSize={KitFontSize.xxl}
      labelFontSize={KitFontSize.s}
      colonStyle={styles.colon}
      liveOnTextStyle={styles.liveOn}
      style={styles.box}
    />
  </View>
);

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  box: {
    paddingHorizontal: KitSpacing.l,
    paddingTop: KitSpacing.xl,
    paddingBottom: KitSpacing.xl,
    backgroundColor: '#000000e6',
  },
  colon: { marginHorizontal: 2, opacity: 0.75 },
  liveOn: { marginBottom: KitSpacing.m },
});
