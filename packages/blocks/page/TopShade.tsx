import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

import { useBlockPageContext } from './BlockPageContext';

/**
 * Darkens the top of a page without blocks, so that the texts of a transparent bar are readable. Below
 * other bars it would only look dirty.
 */
export function TopShade() {
  const { topBarStyle } = useBlockPageContext();
  if (!topBarStyle?.startsWith('transparent')) return null;
  return (
    <LinearGradient colors={['#00000033', '#00000000']} pointerEvents="none" style={styles.shade} />
  );
}

const styles = StyleSheet.create({
  shade: { position: 'absolute', top: 0, left: 0, right: 0, height: 200, zIndex: 1 },
});
