/*
 * Centres an optional icon, a title and a description in the space that a list would fill. The
 * status role lets screen readers announce the text when it replaces the results.
 */
import { StyleSheet, View } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitIcon, KitText } from '~/kit/KitComponents';
import { KitColors, KitFontSize, KitSpacing } from '~/kit/tokens';

interface SearchEmptyStateProps {
  /**
   * Without a name no icon is drawn. The icon is hidden from screen readers, as the texts carry
   * the message.
   */
  icon?: IconName;
  title?: string;
  description?: string;
}

/** Shown instead of a list without items. */
export const SearchEmptyState = ({ icon, title, description }: SearchEmptyStateProps) => (
  <View role="status" style={styles.page}>
    {icon && (
      <View aria-hidden>
        <KitIcon name={icon} size={36} color={KitColors.N300} />
      </View>
    )}
    <KitText bold black center fontSize={KitFontSize.m} marginTop={KitSpacing.l}>
      {title}
    </KitText>
    <KitText center fontSize={KitFontSize.m} marginTop={KitSpacing.xs}>
      {description}
    </KitText>
  </View>
);

/**
 * The page grows to the free height of a flex parent, which puts the texts in its middle.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: KitSpacing.l,
    paddingVertical: KitSpacing.xl,
  },
});
