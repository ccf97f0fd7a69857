import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

interface LabelCodesProps {
  /** The check-ins of one person: the parents may have the label of any of them. */
  checkIns: { label_code?: string }[];
}

/** The security codes on a child's labels, large enough to compare them with that of the parents. */
export function LabelCodes({ checkIns }: LabelCodesProps) {
  const codes = new Set(checkIns.flatMap(({ label_code }) => label_code?.toUpperCase() || []));
  return (
    codes.size > 0 && (
      <View style={styles.codes}>
        {Array.from(codes, code => (
          <KitText key={code} bold black fontSize={18} lineHeight={24} style={styles.code}>
            {code}
          </KitText>
        ))}
      </View>
    )
  );
}

const styles = StyleSheet.create({
  codes: { gap: KitSpacing.xs, marginVertical: KitSpacing.xs },
  code: {
    paddingVertical: KitSpacing.xs,
    paddingHorizontal: KitSpacing.m,
    borderRadius: KitRadius.m,
    overflow: 'hidden',
    letterSpacing: 1,
    backgroundColor: KitColors.N75,
  },
});
