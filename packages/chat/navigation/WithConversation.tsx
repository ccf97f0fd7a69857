import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { KitErrorView, KitLoader } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { getFullChannelUrl, getShortChannelUrl } from '../channelText';
import { useInitializeChannel } from '../useInitializeChannel';
import { useCloseWhenDeleted } from './useCloseWhenDeleted';
import { useRouteParams } from './useRouteParams';

/** Loads the conversation that the address names, for pages that only read the open one. */
export function WithConversation({ children }: { children: ReactNode }) {
  const { channelId } = useRouteParams<{ channelId: string }>();
  const { channel, hasErrored, refetch } = useInitializeChannel({ channelId });
  useCloseWhenDeleted(getFullChannelUrl(channelId ?? ''));
  if (channel && getShortChannelUrl(channel.url) === channelId) return children;
  return (
    <View style={styles.page}>
      {hasErrored ? <KitErrorView errorCode={GATEWAY_TIMEOUT} onRetry={refetch} /> : <KitLoader />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: KitColors.N0,
  },
});
