import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

import { useThemeContext } from '~/kit/ThemeContext';

const colors = {
  light: ['#ffffffff', '#ffffff00'],
  dark: ['#000000ff', '#00000000'],
} as const;

/** Fades out the rows that scroll away at the top of a list. */
export const TopFade = ({ height }: { height: number }) => (
  <LinearGradient
    pointerEvents="none"
    colors={colors[useThemeContext().theme ?? 'light']}
    style={[styles.fade, { height }]}
  />
);

const styles = StyleSheet.create({
  fade: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1 },
});
