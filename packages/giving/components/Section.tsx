import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';

interface SectionProps {
  title: string;
  /** Shown at the right end of the title. */
  titleEnd?: ReactNode;
  children: ReactNode;
}

/** A part of the second step, such as "Contact". */
export const Section = ({ title, titleEnd, children }: SectionProps) => (
  <View style={styles.section}>
    <View style={styles.title}>
      <KitText black bold fontSize={16} role="heading" aria-level={2}>
        {title}
      </KitText>
      {titleEnd}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  section: { gap: KitSpacing.m },
  title: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'baseline' },
});
