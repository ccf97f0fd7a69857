import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { headerHeight } from './CheckInNav';

/** A loader or an error in place of a page. It stands in the middle of the window, not of the page. */
export const CenteredStatus = ({ children }: { children: ReactNode }) => (
  <View style={styles.status}>{children}</View>
);

const styles = StyleSheet.create({
  status: { flex: 1, justifyContent: 'center', paddingBottom: headerHeight },
});
