import { StyleSheet, View } from 'react-native';

import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { KitErrorView, KitLoader, KitNotFound, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

interface ConversationStatusProps {
  /** "missing": it is gone, or the user may not read it. */
  status: 'loading' | 'failed' | 'missing' | 'ready';
  onRetry(): void;
  /** Shown when everything has loaded, and there is nothing. */
  emptyText?: string;
}

/** Shown in place of a conversation, or of a list of its messages, that has nothing to show yet. */
export const ConversationStatus = ({ status, onRetry, emptyText }: ConversationStatusProps) => (
  <View style={styles.page}>
    {status === 'loading' && <KitLoader />}
    {status === 'failed' && <KitErrorView errorCode={GATEWAY_TIMEOUT} onRetry={onRetry} />}
    {status === 'missing' && <KitNotFound />}
    {status === 'ready' && emptyText && <KitText center>{emptyText}</KitText>}
  </View>
);

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: KitSpacing.xl,
    borderTopWidth: 1,
    borderColor: KitColors.N100,
    backgroundColor: KitColors.N0,
  },
});
