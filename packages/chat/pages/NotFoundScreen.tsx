/*
 * Shows a translated heading and description in the middle of a blank page, with no state and no
 * way to act.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

/** Shown for an address that the chat doesn't know. */
export function NotFoundScreen() {
  const { t } = useTranslation('common');
  return (
    <View style={styles.page}>
      <View style={styles.texts}>
        <KitText role="heading" black bold center fontSize={32}>
          {t('pageNotFound')}
        </KitText>
        <KitText gray center fontSize={18}>
          {t('pageNotFoundDescription')}
        </KitText>
      </View>
    </View>
  );
}

/**
 * The padding counts within the 620, so on narrow windows the texts keep their distance from the
 * edges, and on wide ones the lines stay short.
 */
const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: KitColors.N0,
  },
  texts: { maxWidth: 620, paddingHorizontal: KitSpacing.l, gap: KitSpacing.m },
});
