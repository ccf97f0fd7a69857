/*
 * Shows the time left until a live stream starts, then a notice that it begins shortly. A timer
 * reads the clock every second, stores the whole seconds left, and from these come both the
 * columns and the choice between countdown and notice. The same tick asks the parent to fetch the
 * status and reports the end. It can go on past zero, for a broadcast that is late.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';

import { AnimatedShow } from '~/kit/animation/AnimatedShow';
import { dateFormats, dateFormatter, getMsecUTC } from '~/kit/dates';
import { KitText } from '~/kit/KitComponents';
import { KitFontSize, KitRadius } from '~/kit/tokens';
import { formatDuration } from '~/kit/utilities/formatDuration';

import type { BroadcastStatus } from '../KitPlayerProps';

interface LiveCountdownProps {
  /** ISO 8601. Without a time zone it is in UTC. */
  broadcastStartTime?: string;
  broadcastStatus?: BroadcastStatus;
  /** Called every second from one second before the start. */
  fetchBroadcastStatus?(): void;
  /** Called once, when the time is up. */
  onCountdownEnd?(): void;
  /** Hides the countdown when the time is up, instead of showing that the stream begins shortly. */
  hideOnEnd?: boolean;
  showLiveOnDate?: boolean;
  /**
   * Matters once the time is up and hideOnEnd is false. When this is false too, the box stays
   * without text.
   */
  showLiveStreamBeginShortly?: boolean;
  style?: StyleProp<ViewStyle>;
  proseStyle?: StyleProp<TextStyle>;
  liveOnTextStyle?: StyleProp<TextStyle>;
  colonStyle?: StyleProp<TextStyle>;
  /**
   * Also sets the column width: 68 from a size of 40 upwards, 40 below it.
   */
  numberFontSize?: number;
  labelFontSize?: number;
}

/** Whole seconds until a date; negative after it. */
export const calcTimeDiff = (dateTime?: string) =>
  dateTime ? Math.floor((getMsecUTC(dateTime) - Date.now()) / 1000) : 0;

/** Counts down to the start of a live stream. */
export function LiveCountdown({
  broadcastStartTime,
  broadcastStatus,
  hideOnEnd = false,
  showLiveOnDate = true,
  showLiveStreamBeginShortly = true,
  numberFontSize = 40,
  labelFontSize = 14,
  ...props
}: LiveCountdownProps) {
  const { t } = useTranslation(['media', 'common']);
  // Works from the clock instead of counting down, so late or skipped ticks add no error. 90.7
  // seconds left gives 90, and a start that has passed or is missing gives 0.
  const readTimeLeft = () => Math.max(0, calcTimeDiff(broadcastStartTime));
  const [secondsLeft, setSecondsLeft] = useState(readTimeLeft);
  const [hasEnded, setEnded] = useState(false);

  // An effect event sees the newest props and state, so the interval needn't restart when the
  // parent passes new callbacks or another start time.
  const tick = useEffectEvent(() => {
    const left = readTimeLeft();
    setSecondsLeft(left);
    if (left <= 1) props.fetchBroadcastStatus?.();
    // hasEnded keeps later ticks from reporting the end again. If the component mounts after the
    // start, the first tick reports it, one second later.
    if (left > 0 || hasEnded) return;
    setEnded(true);
    props.onCountdownEnd?.();
  });
  // A scheduled broadcast keeps the timer running past zero, so fetchBroadcastStatus goes on being
  // called until the status changes. With another status it stops once the end has been reported;
  // !hasEnded guarantees the tick that does so.
  const isTicking = broadcastStatus === 'scheduled' || secondsLeft > 0 || !hasEnded;
  useEffect(() => {
    if (!isTicking) return;
    const timer = setInterval(() => tick(), 1000);
    return () => clearInterval(timer);
  }, [isTicking]);

  // Reversed because the text has more parts the longer the time is, and the seconds are the one
  // part at a fixed end. "01:05" gives seconds "05" and minutes "01", and leaves hours and days
  // undefined.
  const [seconds, minutes, hours, days] = formatDuration(secondsLeft).split(':').reverse();
  // The filter drops units that are undefined. A "00" is a non-empty string and stays, so one hour
  // exactly still shows its minutes and seconds.
  const columns = [
    { number: days, label: t('common:day') },
    { number: hours, label: t('common:hour') },
    { number: minutes, label: t('common:min') },
    { number: seconds, label: t('common:sec') },
  ].filter(({ number }) => number);

  const digits = { white: true, extraBold: true, fontSize: numberFontSize } as const;
  const start = getMsecUTC(broadcastStartTime);
  return (
    <AnimatedShow show={!hideOnEnd || secondsLeft > 0} style={[styles.box, props.style]}>
      {secondsLeft > 0 ? (
        <>
          {showLiveOnDate && (
            <KitText body1 white center style={[styles.liveOn, props.liveOnTextStyle]}>
              {t('liveOnDate', { date: dateFormatter(start, dateFormats.streamStart) })}
            </KitText>
          )}
          <View role="timer" style={styles.columns}>
            {columns.map(({ number, label }, index) => (
              <View key={label} style={styles.columns}>
                {index > 0 && (
                  <KitText
                    {...digits}
                    lineHeight={numberFontSize}
                    style={[styles.colon, props.colonStyle]}>
                    :
                  </KitText>
                )}
                <View style={{ width: numberFontSize < 40 ? 40 : 68 }}>
                  <KitText {...digits} lineHeight={numberFontSize} center style={styles.number}>
                    {number}
                  </KitText>
                  <KitText body1 white center fontSize={labelFontSize} style={styles.label}>
                    {label}
                  </KitText>
                </View>
              </View>
            ))}
          </View>
        </>
      ) : showLiveStreamBeginShortly ? (
        <KitText
          semiBold
          white
          fontSize={KitFontSize.xl}
          style={[styles.beginsShortly, props.proseStyle]}>
          {t('liveStreamBeginShortly')}
        </KitText>
      ) : null}
    </AnimatedShow>
  );
}

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    paddingTop: 24,
    paddingHorizontal: 48,
    paddingBottom: 32,
    borderRadius: KitRadius.l,
    backgroundColor: '#000000cc',
  },
  liveOn: { marginBottom: 21, opacity: 0.75 },
  columns: { flexDirection: 'row' },
  // digits of equal width keep the row from moving every second
  number: { fontVariant: ['tabular-nums'] },
  colon: { marginHorizontal: 10 },
  label: { opacity: 0.75 },
  beginsShortly: { maxWidth: 210 },
});
