/*
 * Holds what can fill the middle of a poster when there is nothing to play: a loader, an error
 * text or a closing notice. Each one is wrapped in PosterLayer, which centres it and fades it in.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitLoader, KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { hexToRGBA } from '~/kit/utilities/colors';

import { isLowContrastColor } from '../../blockStyle';
import { PosterLayer, PosterNotice } from './PosterLayer';

/** A loader on a poster of this colour, until the playlist is loaded. */
export function Waiting({ on }: { on: string }) {
  // The loader has no dark layer behind it, so its grey is chosen by the contrast of the poster's
  // colour.
  const [r, g, b] = hexToRGBA(on);
  const isLight = isLowContrastColor({ r, g, b });
  return (
    <PosterLayer>
      <KitLoader delay={500} color={isLight ? KitColors.N500 : KitColors.N200} />
    </PosterLayer>
  );
}

/**
 * The text is white and the layer isn't darkened, so it brings its own dark pill to stay readable
 * on a bright poster.
 */
export const Problem = ({ text }: { text: string }) => (
  <PosterLayer>
    <View style={styles.problem}>
      <KitText white semiBold center>
        {text}
      </KitText>
    </View>
  </PosterLayer>
);

export function Ended() {
  const { t } = useTranslation('blocks');
  return (
    <PosterLayer isDark>
      <PosterNotice>{t('mediaBanner')}</PosterNotice>
    </PosterLayer>
  );
}

const styles = StyleSheet.create({
  problem: {
    paddingHorizontal: KitSpacing.xl,
    paddingVertical: KitSpacing.m,
    borderRadius: KitRadius.full,
    backgroundColor: KitColors.N900,
  },
});
