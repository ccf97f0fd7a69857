/*
 * Shows two tabs, the channel list behind a sign-in boundary and the groups, and keeps the chosen
 * one in step with the "tab" route param. The choice comes from the param, from a press on a tab,
 * from a touch or focus within the groups, or else from the loaded channel list.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { ChatAuthBoundary } from '~/chatCore/navigation/ChatAuthBoundary';
import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { useChatAuth } from '~/chatCore/session/ChatAuthContext';
import { channelListSelector } from '~/chatCore/store/chatSelectors';
import { KitTabGroup, KitTabGroupTab } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

import { chatConstants } from '../chatConstants';
import { ChannelListScreen } from '../list/ChannelListScreen';
import { Discover } from './Discover';

const { CONVERSATIONS_TAB, DISCOVER_TAB } = chatConstants;

/**
 * The first screen of the chat on phones and narrow pages: the conversations, and the groups. Guests and
 * people without a conversation begin with the groups.
 */
export function MessagingTabs() {
  const { t } = useTranslation('messaging');
  const { isAuthenticated } = useChatAuth();
  const channels = useSelector(channelListSelector);
  const navigation = useNavigation();
  const { tab } = useRouteParams<{ tab: string }>();
  // While this is undefined, the sign-in state alone decides which tab is open.
  const [shown, setShown] = useState(tab);
  const [lastTab, setLastTab] = useState(tab);
  // Setting state during the render makes React render again before it shows the old tab. A param
  // that goes away leaves the shown tab as it is.
  if (tab !== lastTab) {
    setLastTab(tab);
    if (tab) setShown(tab);
  } else if (!shown && channels) {
    // An empty list has loaded and leads to the groups, while an undefined one decides nothing
    // yet.
    setShown(channels.length ? CONVERSATIONS_TAB : DISCOVER_TAB);
  }
  // whoever has begun to look for a group stays there, also when they sign in
  const stay = () => void (shown ?? setShown(DISCOVER_TAB));
  return (
    <View style={styles.page}>
      <KitTabGroup
        routeName={shown ?? (isAuthenticated ? CONVERSATIONS_TAB : DISCOVER_TAB)}
        onOpen={name => {
          setShown(name);
          navigation.setParams({ tab: name } as never); // for the address
        }}>
        <KitTabGroupTab name={CONVERSATIONS_TAB} options={{ title: t('conversations') }}>
          {() => (
            <ChatAuthBoundary>
              <ChannelListScreen />
            </ChatAuthBoundary>
          )}
        </KitTabGroupTab>
        <KitTabGroupTab name={DISCOVER_TAB} options={{ title: t('discover') }}>
          {() => (
            <View
              style={styles.page}
              onFocus={stay}
              onStartShouldSetResponderCapture={() => {
                stay();
                // False lets the touch go on to the groups, as true would claim it for this view.
                return false;
              }}>
              <Discover />
            </View>
          )}
        </KitTabGroupTab>
      </KitTabGroup>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: KitColors.N0 } });
