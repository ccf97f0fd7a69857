import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ImageServiceType } from '~/kit/constants';
import { KitIcon, KitImage, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';
import { parseImageUrl } from '~/kit/utilities/images';

const logoSize = 23;

/** The colours of a card, and of the circle around the church's logo on it. */
const cards = [
  { sky: ['#d0e4fd', '#a9c8f2'], circle: '#7ba0db' },
  { sky: ['#e0e5fb', '#b5bff0'], circle: '#7b8ddb' },
  { sky: ['#fbe5e0', '#f0bfae'], circle: '#da957a' },
] as const;

/** Above the ways to sign in: what people get if they do. */
export function PlayHistoryHeader() {
  const { t } = useTranslation('playerOverlay');
  const { branding } = useShellContext().app;
  const logo = parseImageUrl(
    branding?.silhouetteLogo,
    logoSize,
    logoSize,
    ImageServiceType.WhitePng,
  );
  return (
    <View style={styles.header}>
      <View aria-hidden style={styles.cards}>
        <KitIcon name="replay" size={26} color={KitColors.N500} />
        {cards.map(({ sky, circle }) => (
          <LinearGradient key={circle} colors={sky} style={[styles.card, KitShadow.m]}>
            <View style={[styles.circle, { backgroundColor: circle }]}>
              {logo ? <KitImage source={{ uri: logo }} style={styles.logo} /> : null}
            </View>
          </LinearGradient>
        ))}
      </View>
      <KitText role="heading" aria-level={1} center extraBold fontSize={24} color={KitColors.N900}>
        {t('playProgressHeaderTitle')}
      </KitText>
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: KitSpacing.xxl, marginBottom: KitSpacing.xl },
  cards: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.m,
  },
  card: {
    flexShrink: 1,
    width: 118,
    height: 70,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: KitRadius.m,
  },
  circle: {
    width: 34,
    height: 34,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 17,
  },
  logo: { width: logoSize, height: logoSize },
});
