/*
 * Shows an underlined `KitText` that acts as a link when pressed.
 */
import { StyleSheet } from 'react-native';

import { withAccessibility } from '../touch/access';
import { useSchemeColors } from '../useSchemeColors';
import { KitText, type KitTextProps } from './KitText';

type TextLinkProps = Omit<KitTextProps, 'children'> & { text: string; onPress(): void };

/** A link inside a text. */
export function TextLink({ text, onPress, ...look }: TextLinkProps) {
  const colors = useSchemeColors();
  // The look follows the default colour, so callers can replace that, but it precedes `style`, so
  // a style of their own has no effect.
  return (
    <KitText
      color={colors.textSoft}
      {...look}
      style={styles.link}
      {...withAccessibility({ role: 'link', onPress })}>
      {text}
    </KitText>
  );
}

const styles = StyleSheet.create({ link: { textDecorationLine: 'underline' } });
