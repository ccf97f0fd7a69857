import { StyleSheet, View } from 'react-native';

import { KitLoader } from '~/kit/KitComponents';

/** For web pages that play media: a loader on a dark background, instead of the player. */
export const MediaLoadingLayout = ({ size = 56 }: { size?: number }) => (
  <View style={styles.layout}>
    <KitLoader white size={size} />
  </View>
);

const styles = StyleSheet.create({
  layout: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
});
