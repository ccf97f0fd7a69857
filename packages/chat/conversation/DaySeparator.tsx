import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { dateFormatter } from '~/kit/dates';
import { KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

interface DaySeparatorProps {
  /** In milliseconds. */
  date: number;
  /** The user has not read the messages below. */
  newMessage?: boolean;
}

/** Stands above the first message of a day. */
export function DaySeparator({ date, newMessage = false }: DaySeparatorProps) {
  const line = [styles.line, newMessage && styles.newLine];
  return (
    <View style={styles.row}>
      {newMessage && <NewLabel />}
      <View style={line} />
      <KitText fontSize={14} color={KitColors.N900} style={styles.date}>
        {dateFormatter(date, 'dddd, MMMM D')}
      </KitText>
      <View style={line} />
    </View>
  );
}

function NewLabel() {
  const { t } = useTranslation('badge');
  return (
    // the red of the line is too light for a small text
    <KitText semiBold fontSize={12} color={KitColors.R700}>
      {t('new')}
    </KitText>
  );
}

/** Stands above the first message that the user has not read, unless a day begins there. */
export const NewSeparator = () => (
  <View style={styles.row}>
    <NewLabel />
    <View style={[styles.line, styles.newLine]} />
  </View>
);

/** Stands between the first message of a thread and the replies. */
export function ReplySeparator({ replyCount }: { replyCount: number }) {
  const { t } = useTranslation('messaging');
  return (
    <View style={styles.row}>
      <KitText semiBold fontSize={12}>
        {t('numReplies', { count: replyCount })}
      </KitText>
      <View style={styles.line} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
    paddingVertical: KitSpacing.s,
    paddingHorizontal: KitSpacing.l,
  },
  line: { flex: 1, height: 1.2, backgroundColor: KitColors.N100 },
  newLine: { backgroundColor: KitColors.R500 },
  date: {
    paddingVertical: KitSpacing.xxs,
    paddingHorizontal: KitSpacing.m,
    borderRadius: KitRadius.full,
    overflow: 'hidden',
    backgroundColor: KitColors.N100,
  },
});
