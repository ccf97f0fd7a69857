/*
 * Ticks down to a start time and swaps the numbers for a notice once that time has passed. The
 * date becomes milliseconds, useClock yields the whole seconds that are left, and TimeLeft splits
 * them into units. Both views lie on a dark poster layer, which their white text needs.
 */
import { Fragment } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, type TextStyle, View } from 'react-native';

import { dateFormats, dateFormatter, getMsecUTC } from '~/kit/dates';
import { useClock } from '~/kit/hooks/useClock';
import { KitText } from '~/kit/KitComponents';
import { KitFontSize, KitSpacing } from '~/kit/tokens';

import { PosterLayer, PosterNotice } from './PosterLayer';

/** Counts down to the start of a live stream. After that, says that the stream starts shortly. */
export function BannerLiveCountdown({ untilDate }: { untilDate: string }) {
  const { t } = useTranslation('blocks');
  const start = getMsecUTC(untilDate);
  // Rounding down turns the value negative as soon as the start has passed: 300 ms late is -0.3,
  // which becomes -1 and brings the notice. With 300 ms left it is 0, and the countdown still
  // shows.
  const secondsLeft = useClock(() => Math.floor((start - Date.now()) / 1000));
  return (
    <PosterLayer isDark>
      {secondsLeft < 0 ? (
        <PosterNotice>{t('liveStreamStartSoon')}</PosterNotice>
      ) : (
        <>
          <KitText white semiBold center>
            {t('liveOn', { date: dateFormatter(start, dateFormats.streamStart) })}
          </KitText>
          <TimeLeft seconds={secondsLeft} />
        </>
      )}
    </PosterLayer>
  );
}

function TimeLeft({ seconds }: { seconds: number }) {
  const { t } = useTranslation('blocks');
  const minutes = Math.floor(seconds / 60);
  const hours = Math.floor(minutes / 60);
  // Each remainder drops what the larger unit already holds: 93784 seconds are 1563 minutes or 26
  // hours, so the counts are 1, 2, 3 and 4.
  const units = [
    { count: Math.floor(hours / 24), name: t('days') },
    { count: hours % 24, name: t('hours') },
    { count: minutes % 60, name: t('mins') },
    { count: seconds % 60, name: t('seconds') },
  ];
  // Leading units of zero are left out: 3605 seconds show as 01:00:05, without days. At 0 seconds
  // nothing matches, findIndex gives -1, and slice(-1) keeps the last unit, so 00 seconds stays
  // visible.
  const first = units.findIndex(({ count }) => count > 0);
  return (
    <View role="timer" style={styles.units}>
      {units.slice(first).map(({ count, name }, index) => (
        <Fragment key={name}>
          {index > 0 && <Digits text=":" style={styles.colon} />}
          <View style={styles.unit}>
            <Digits text={String(count).padStart(2, '0')} />
            <KitText white fontSize={KitFontSize.xs} lineHeight={16}>
              {name}
            </KitText>
          </View>
        </Fragment>
      ))}
    </View>
  );
}

const Digits = ({ text, style }: { text: string; style?: TextStyle }) => (
  <KitText
    white
    bold
    center
    fontSize={KitFontSize.xxxxl}
    lineHeight={44}
    style={[styles.digits, style]}>
    {text}
  </KitText>
);

const styles = StyleSheet.create({
  units: { flexDirection: 'row', maxWidth: '100%', marginTop: KitSpacing.s },
  unit: { alignItems: 'center', minWidth: 48 },
  // digits of equal width keep the row from moving every second
  digits: { fontVariant: ['tabular-nums'] },
  // on the narrowest phones, the numbers move together
  colon: { width: 30, flexShrink: 1 },
});
