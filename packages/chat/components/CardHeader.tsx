/*
 * Lays out a row with a back button, the title, extra content and a close button, in this order.
 * Each button appears only if its handler is passed, so a page picks its buttons through its props
 * and does the navigating itself.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface CardHeaderProps {
  title: string;
  onBack?(): void;
  onClose?(): void;
  /** Shown at the right. */
  children?: ReactNode;
}

/** The header of a page in a card or a sheet, where the navigator shows none. */
export function CardHeader({ title, onBack, onClose, children }: CardHeaderProps) {
  const { t } = useTranslation(['common', 'check-in']);
  return (
    <View style={styles.header}>
      {onBack && (
        <KitTouchableIcon
          name="bar-back-android"
          buttonSize={44}
          aria-label={t('check-in:buttonTitleBack')}
          onPress={onBack}
        />
      )}
      <KitText role="heading" bold fontSize={20} color={KitColors.N900} style={styles.title}>
        {title}
      </KitText>
      {children}
      {onClose && (
        <KitTouchableIcon
          name="remove"
          buttonSize={44}
          aria-label={t('common:buttonTitleClose')}
          onPress={onClose}
        />
      )}
    </View>
  );
}

/**
 * The title takes all the free width, which pushes the extra content and the close button to the
 * right edge. The minimum height keeps the row at 64 even without its 44 point buttons.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 64,
    paddingHorizontal: KitSpacing.s,
  },
  title: { flex: 1, marginLeft: KitSpacing.s },
});
