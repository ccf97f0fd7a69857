import type { ReactNode } from 'react';
import { Platform, StyleSheet } from 'react-native';

import { KitSpacing } from '../tokens';
import { KeyboardAwareScrollView } from './KeyboardAwareScrollView';

interface FormScrollViewProps {
  /** Pass false when a parent already makes room for the keyboard. */
  avoidKeyboard?: boolean;
  /** How much stays visible between the focused field and the keyboard, such as a button. */
  visibleBelowField?: number;
  children: ReactNode;
}

/** Centres a form, and keeps the focused field above the keyboard. */
export const FormScrollView = ({
  avoidKeyboard = true,
  visibleBelowField = Platform.OS === 'android' ? 20 : 0,
  children,
}: FormScrollViewProps) => (
  <KeyboardAwareScrollView
    enabled={avoidKeyboard}
    bottomOffset={visibleBelowField}
    keyboardShouldPersistTaps="handled"
    showsVerticalScrollIndicator={false}
    style={styles.page}
    contentContainerStyle={styles.content}>
    {children}
  </KeyboardAwareScrollView>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'center', paddingVertical: KitSpacing.xl },
});
