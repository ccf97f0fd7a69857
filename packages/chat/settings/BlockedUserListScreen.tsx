/*
 * Loads the blocked people through the store and draws what the selector finds there, not the
 * result of the load. A press on a row puts its user into `selected`, which goes to the one action
 * sheet that all rows share. Closing the sheet clears `selected` again.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupUser } from '~/chatClient/GroupChannel';
import { blockedUserListSelector, viewIsReadySelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { getBlockedUserList } from '~/chatCore/store/memberActions';
import { KitSnack, KitText, LoadStatus } from '~/kit/KitComponents';
import { usePageEnd } from '~/kit/layout/usePageEnd';
import { useLoad } from '~/kit/loading/useLoad';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { MemberActionSheet } from '../group/people/MemberActionSheet';
import { BlockedUserListRow } from './BlockedUserListRow';

/** The people whom the user has blocked. Each can be unblocked. */
export function BlockedUserListScreen() {
  const { t } = useTranslation('messaging');
  const dispatch = useDispatch<ChatDispatch>();
  const isReady = useSelector(viewIsReadySelector);
  const users = useSelector(blockedUserListSelector);
  const end = usePageEnd(KitSpacing.l);
  const [selected, setSelected] = useState<GroupUser>();
  // Until the view is ready, `useLoad` gets `false` in place of a key. A falsy result of the
  // dispatch becomes an error, because the function would otherwise return true after a failure
  // too, just as after a success.
  const load = useLoad(isReady && ['blocked-people'], async () => {
    if (!(await dispatch(getBlockedUserList()))) throw new Error('The list could not be loaded');
    return true;
  });

  // Covers a list that is undefined as well as an empty one. The text about nobody being blocked
  // waits for "ready", so it does not appear during a load or after a failed one. People who are
  // already in the store show whatever the status is.
  if (!users?.length) {
    return (
      <View style={[styles.page, styles.empty]}>
        <LoadStatus load={load} />
        {load.status === 'ready' && (
          <KitText center fontSize={16} color={KitColors.N500}>
            {t('youHaventBlockedAnyone')}
          </KitText>
        )}
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={[styles.list, end]}>
        {users.map(user => (
          <BlockedUserListRow key={user.userId} user={user} onUserEditPress={setSelected} />
        ))}
      </ScrollView>
      <MemberActionSheet
        selectedUser={selected}
        actions={['unblock']}
        onClose={() => setSelected(undefined)}
        showKitSnack={message => KitSnack.show(message)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  empty: { alignItems: 'center', justifyContent: 'center', paddingBottom: 130 },
  list: { paddingTop: KitSpacing.l, paddingHorizontal: KitSpacing.l },
});
