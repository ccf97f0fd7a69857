/*
 * Centres a translated heading and a description in the space that its parent gives it.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { OnWhite } from '~/kit/OnWhite';
import { KitColors, KitSpacing } from '~/kit/tokens';

/** Shown in browsers for the address of an unknown page or church. */
export function NotFoundScreen() {
  const { t } = useTranslation('common');
  return (
    <OnWhite>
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
    </OnWhite>
  );
}

/**
 * The 620 includes the padding on both sides, so the lines of text are narrower by twice
 * `KitSpacing.l`. On narrow screens the padding alone keeps the text off the edges.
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
