import { StyleSheet, View } from 'react-native';

import { KitColors } from '~/kit/tokens';

/** A blank page, shown while no conversation is open. */
export const EmptyScreen = () => <View style={styles.page} />;

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: KitColors.N0 } });
