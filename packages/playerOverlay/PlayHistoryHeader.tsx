/*
 * Draws the head of the sign-in form in the player: a replay icon with three coloured cards in a
 * row, and a title below them. It takes no props, since the title comes from the translations and
 * the logo from the shell context. The row is hidden from screen readers, so for them the header
 * consists of the heading alone.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitIcon, KitSilhouetteLogo, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';

/** The colours of a card, and of the circle on it. The church's logo has the colour of the sky. */
const cards = [
  { sky: ['#d0e4fd', '#a9c8f2'], circle: '#7ba0db' },
  { sky: ['#e0e5fb', '#b5bff0'], circle: '#7b8ddb' },
  { sky: ['#fbe5e0', '#f0bfae'], circle: '#da957a' },
] as const;

/** Above the ways to sign in: what people get if they do. */
export function PlayHistoryHeader() {
  const { t } = useTranslation('playerOverlay');
  // Branding may be absent. The cards and circles are drawn all the same, and the logo component
  // then gets undefined as its logo.
  const { branding } = useShellContext().app;
  return (
    <View style={styles.header}>
      <View aria-hidden style={styles.cards}>
        <KitIcon name="replay" size={26} color={KitColors.N500} />
        {cards.map(({ sky, circle }) => (
          <LinearGradient key={circle} colors={sky} style={[styles.card, KitShadow.m]}>
            <View style={[styles.circle, { backgroundColor: circle }]}>
              <KitSilhouetteLogo logo={branding?.silhouetteLogo} size={23} tintColor={sky[0]} />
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

/**
 * The cards may shrink because the row is wide: three cards of 118 and the icon of 26 make 380
 * before the gaps, more than many phones have. The circle stays round as long as its radius is
 * half its side, 17 of 34.
 */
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
});
