import type { ReactNode } from 'react';
import { Platform, StyleSheet } from 'react-native';

import { KitSpacing } from '../tokens';
import { KeyboardAwareScrollView } from './KeyboardAwareScrollView';

interface FormScrollViewProps {
  /** Pass false when a parent already makes room for the keyboard. */
  avoidKeyboard?: boolean;
  children: ReactNode;
}

/** Centres a form, and keeps the focused field above the keyboard. */
export const FormScrollView = ({ avoidKeyboard = true, children }: FormScrollViewProps) => (
  <KeyboardAwareScrollView
    enabled={avoidKeyboard}
    bottomOffset={Platform.OS === 'android' ? 20 : 0}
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
