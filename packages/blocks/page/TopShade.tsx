import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet } from 'react-native';

/** Keeps what the shell writes over the page readable where the page has nothing to show there. */
export const TopShade = () => (
  <LinearGradient colors={['#00000033', '#00000000']} pointerEvents="none" style={styles.shade} />
);

const styles = StyleSheet.create({
  shade: { position: 'absolute', top: 0, left: 0, right: 0, height: 200, zIndex: 1 },
});
