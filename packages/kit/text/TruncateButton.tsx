/*
 * Draws the button that expands or collapses a text, on a gradient from transparent to the
 * background colour. It keeps no state: the parent says whether it is shown and which label it
 * has, and changes that in `onPress`. The colours come from the scheme unless the parent gives one
 * for the fade.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { Platform, StyleSheet, Text } from 'react-native';

import { useThemeContext } from '../ThemeContext';
import { KitRadius } from '../tokens';
import { KitTouchable } from '../touch/KitTouchable';
import { useSchemeColors } from '../useSchemeColors';
import { hexToRGBA } from '../utilities/colors';
import { capitalizeFirstLetter } from '../utilities/text';
import { getTextStyle } from './textStyle';

interface TruncateButtonProps {
  show: boolean;
  isExpanded: boolean;
  onPress(): void;
  /**
   * Has no effect on Android, where the label uses "Roboto-Bold".
   */
  fontFamily?: string;
  fadeColor?: string;
  /**
   * `KitText` passes neither this nor `lineHeight`, so its button has 16 and 22 whatever the size
   * of the text.
   */
  fontSize?: number;
  lineHeight?: number;
}

/** "More" over the faded end of a text that is cut off, or "Less" below an expanded text. */
export function TruncateButton({
  show,
  isExpanded,
  onPress,
  fontFamily,
  fadeColor,
  fontSize = 16,
  lineHeight = 22,
}: TruncateButtonProps) {
  const { t } = useTranslation('common');
  const theme = useThemeContext();
  const colors = useSchemeColors();
  // Must stay below the hooks, because React needs the same hooks in each render.
  if (!show) return null;

  // This has to be the colour behind the text, or the button shows as a patch.
  const [red, green, blue] = hexToRGBA(fadeColor || colors.background);
  // Both ends of the gradient share red, green and blue, so only the opacity changes between them.
  const fade = (alpha: number) => `rgba(${red}, ${green}, ${blue}, ${alpha})`;
  const isAndroid = Platform.OS === 'android';
  const underlay = isAndroid ? colors.pressed : '';

  return (
    <LinearGradient
      colors={[fade(0), fade(1)]}
      start={{ x: 0, y: 0 }}
      end={{ x: 0.4, y: 0 }}
      locations={Platform.OS === 'web' ? [0, 0.35] : [0, 1]}
      style={isExpanded ? styles.below : styles.overLastLine}>
      <KitTouchable
        ripple={false}
        underlayColor={underlay}
        style={styles.button}
        aria-expanded={isExpanded}
        onPress={onPress}>
        <Text
          allowFontScaling={false}
          style={getTextStyle(
            {
              bold: true,
              fontSize,
              lineHeight,
              fontFamily: isAndroid ? 'Roboto-Bold' : fontFamily,
              color: colors.text,
            },
            theme,
          )}>
          {capitalizeFirstLetter(t(isExpanded ? 'less' : 'more'))}
        </Text>
      </KitTouchable>
    </LinearGradient>
  );
}

/**
 * `overLastLine` is placed relative to the frame in `KitText`. Its left padding leaves 40 points
 * for the fade, so that the label doesn't start on top of readable text.
 */
const styles = StyleSheet.create({
  overLastLine: { position: 'absolute', right: 0, bottom: 0, paddingLeft: 40 },
  below: { alignSelf: 'flex-start' },
  button: { borderRadius: KitRadius.l },
});
