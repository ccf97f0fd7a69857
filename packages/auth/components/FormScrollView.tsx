import type { ReactNode } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { KeyboardAwareScrollView } from './KeyboardAwareScrollView';

interface FormScrollViewProps {
  /** A modal makes room for the keyboard itself. */
  isInModal?: boolean;
  children: ReactNode;
}

/** Centres a form, and keeps the field that has the focus above the keyboard. */
export const FormScrollView = ({ isInModal = false, children }: FormScrollViewProps) => (
  <KeyboardAwareScrollView
    enabled={!isInModal}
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
  content: { flexGrow: 1, justifyContent: 'center' },
});
