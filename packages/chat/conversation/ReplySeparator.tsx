/*
 * Renders a row with the label that formatReplyCount makes of the reply count, followed by a thin
 * line that takes up the remaining width.
 */
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { formatReplyCount } from './rows/ThreadSummary';

/** Stands between the first message of a thread and the replies. */
export const ReplySeparator = ({ replyCount }: { replyCount: number }) => (
  <View style={styles.row}>
    <KitText semiBold fontSize={12}>
      {formatReplyCount(replyCount)}
    </KitText>
    <View style={styles.line} />
  </View>
);

/**
 * Only the line has flex 1, so it gives way when the label gets longer.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.s,
    paddingVertical: KitSpacing.s,
    paddingHorizontal: KitSpacing.l,
  },
  line: { flex: 1, height: 1, backgroundColor: KitColors.N100 },
});
