/*
 * Shows the playback position next to the total length in one row. The position comes from a hook
 * that reads the video handle, so this component renders again as the time moves while the total
 * stays a plain prop. Both go through the same formatter.
 */
import type { RefObject } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitFontSize, KitSpacing } from '~/kit/tokens';

import type { PlayerVideoHandle } from '../../video/PlayerVideoProps';
import { usePlayerVideoCurrentTime } from '../../video/usePlayerVideoCurrentTime';
import { formatTimeDurationHMS } from './formatTime';

interface PlayerTimestampsProps {
  playerVideoRef: RefObject<PlayerVideoHandle | null>;
  totalDurationSeconds: number;
  isLive: boolean;
}

/** The elapsed time, and the duration if it isn't a live stream. */
export function PlayerTimestamps({
  playerVideoRef,
  totalDurationSeconds,
  isLive,
}: PlayerTimestampsProps) {
  const { currentTime } = usePlayerVideoCurrentTime(playerVideoRef, 250);
  // A total of 0, as before the length is known, gives dashes instead of a misleading "00:00".
  const total = totalDurationSeconds ? formatTimeDurationHMS(totalDurationSeconds) : '––:––';
  // Shared by the three texts. The total passes its own style after the spread, which replaces
  // this one, so it has to list styles.text again.
  const text = {
    white: true,
    fontSize: KitFontSize.m,
    lineHeight: 22,
    style: styles.text,
  } as const;
  return (
    <View style={styles.row}>
      <KitText semiBold {...text}>
        {formatTimeDurationHMS(currentTime)}
      </KitText>
      {!isLive && (
        <>
          <KitText {...text}>/</KitText>
          <KitText {...text} style={[styles.text, styles.total]}>
            {total}
          </KitText>
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: KitSpacing.xs },
  // digits of equal width keep the row from moving every second
  text: {
    fontVariant: ['tabular-nums'],
    textShadowColor: '#0000004d',
    textShadowRadius: 12,
  },
  total: { opacity: 0.8 },
});
