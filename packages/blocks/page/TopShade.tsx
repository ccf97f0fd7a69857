import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

/** Darkens the top of a page without blocks, so that the texts of the shell's bar are readable. */
export const TopShade = () => (
  <LinearGradient colors={['#00000033', '#00000000']} pointerEvents="none" style={styles.shade} />
);

const styles = StyleSheet.create({
  shade: { position: 'absolute', top: 0, left: 0, right: 0, height: 200, zIndex: 1 },
});
