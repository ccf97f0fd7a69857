import { StyleSheet, View } from 'react-native';

import { KitErrorView, KitLoader } from '~/kit/KitComponents';
import { useRetryPress } from '~/kit/loading/useRetryPress';
import type { Load } from '~/kit/loading/useShownLoad';
import { useSchemeColors } from '~/kit/useSchemeColors';

import { AppWrapper } from './AppWrapper';
import { useMessageHeader } from './useMessageHeader';

interface ErrorScreenProps {
  load: Load<unknown>;
  /** Shown to help the support. */
  errorCode: number;
}

/** Shown instead of a page that could not be loaded, or that the user may not see. */
export const ErrorScreen = (props: ErrorScreenProps) => (
  <AppWrapper>
    <ErrorPage {...props} />
  </AppWrapper>
);

function ErrorPage({ load, errorCode }: ErrorScreenProps) {
  const colors = useSchemeColors();
  const { isRetrying, retry } = useRetryPress(load);
  useMessageHeader();
  // a user without access sees the error only when the latest data confirm it
  const isWaiting = isRetrying || (load.isLoading && !load.failure);
  return (
    <View style={[styles.page, { backgroundColor: colors.background }]}>
      {isWaiting ? <KitLoader /> : <KitErrorView errorCode={errorCode} onRetry={retry} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
