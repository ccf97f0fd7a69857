import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitText } from '../text/KitText';
import { KitColors, KitFontSize, KitSpacing } from '../tokens';

interface KitNotFoundProps {
  backgroundColor?: string;
  titleColor?: string;
  messageColor?: string;
}

/** Shown instead of a page that doesn't exist or was removed. */
export function KitNotFound({
  backgroundColor = KitColors.N0,
  titleColor = KitColors.N900,
  messageColor = KitColors.N500,
}: KitNotFoundProps) {
  const { t } = useTranslation('error');
  return (
    <View style={[styles.page, { backgroundColor }]}>
      <KitText
        role="heading"
        extraBold
        center
        fontWeight="900"
        fontSize={KitFontSize.xxl}
        lineHeight={30}
        color={titleColor}
        marginBottom={KitSpacing.s}>
        {t('pageNotFound')}
      </KitText>
      <KitText center fontSize={KitFontSize.m} lineHeight={22} color={messageColor}>
        {t('pageNotFoundMessage')}
      </KitText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: KitSpacing.xxxl },
});
