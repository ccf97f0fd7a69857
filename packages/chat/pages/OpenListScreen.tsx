import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitLoader } from '~/kit/KitComponents';

import { chatConstants } from '../chatConstants';
import { useChatNavigation } from '../navigation/useChatNavigation';

/**
 * The page behind the link of an invitation, and behind the address of the sign-in. Both lead to the
 * user's conversations, after a sign-in if necessary.
 */
export function OpenListScreen() {
  const chat = useChatNavigation();
  const openList = useEffectEvent(() => chat.open(chatConstants.CHANNEL_LIST_SCREEN));
  useEffect(() => openList(), []);
  return (
    <View style={styles.page}>
      <KitLoader />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
