import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupUser } from '~/chatClient/GroupChannel';
import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { KitErrorView, KitLoader, KitSnack, KitText } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { MemberActionSheet } from '../group/people/MemberActionSheet';
import { blockedUserListSelector, viewIsReadySelector } from '../store/chatSelectors';
import type { ChatDispatch } from '../store/chatStore';
import { getBlockedUserList } from '../store/memberActions';
import { BlockedUserListRow } from './BlockedUserListRow';

/** The people whom the user has blocked. Each can be unblocked. */
export function BlockedUserListScreen() {
  const { t } = useTranslation('messaging');
  const dispatch = useDispatch<ChatDispatch>();
  const isReady = useSelector(viewIsReadySelector);
  const users = useSelector(blockedUserListSelector);
  const [selected, setSelected] = useState<GroupUser>();
  const [hasFailed, setFailed] = useState(false);
  const [attempt, setAttempt] = useState(1);

  useEffect(() => {
    if (isReady) void dispatch(getBlockedUserList()).then(isLoaded => setFailed(!isLoaded));
  }, [dispatch, isReady, attempt]);

  if (!users?.length) {
    return (
      <View style={[styles.page, styles.empty]}>
        {hasFailed ? (
          <KitErrorView errorCode={GATEWAY_TIMEOUT} onRetry={() => setAttempt(attempt + 1)} />
        ) : users ? (
          <KitText center fontSize={16} color={KitColors.N500}>
            {t('youHaventBlockedAnyone')}
          </KitText>
        ) : (
          <KitLoader />
        )}
      </View>
    );
  }
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={styles.list}>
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
