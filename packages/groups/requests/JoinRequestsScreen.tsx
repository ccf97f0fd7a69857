/*
 * Shows the open join requests as a list whose rows report back when they are answered.
 * useJoinRequests supplies the requests, the loading state and the failure, while the screen keeps
 * the ids of answered requests itself. When a row calls onAnswered, its id joins that state and
 * the next render drops the row without waiting for the service. Without rows, the centre shows a
 * loader, an error with a retry, or a message that nothing is left.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { KitErrorView, KitLoader, KitText } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { JoinRequestRow } from './JoinRequestRow';
import { useJoinRequests } from './useJoinRequests';

/** The people who ask to join a group that the user manages. */
export function JoinRequestsScreen() {
  const { t } = useTranslation('messaging');
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  const load = useJoinRequests();
  // answered requests leave the list at once, and not only when it has loaded again
  const [answered, setAnswered] = useState<readonly string[]>([]);
  // Before there are data this is an empty list, so the code below tests only the length. With r1
  // and r2 loaded and r1 answered, r2 remains. A reload that still brings r1 doesn't show it
  // again, because ids stay in `answered` while the screen is mounted.
  const requests = load.data?.requests.filter(({ id }) => !answered.includes(id)) ?? [];

  // The order of the cases matters: rows win over loading and failure, so a failed reload doesn't
  // hide requests that load.data still holds. The error code uses `||`, so a status of 0 becomes
  // GATEWAY_TIMEOUT too.
  return (
    <View style={styles.page}>
      {!isSmall && (
        <View style={styles.title}>
          <KitText role="heading" bold fontSize={20} color={KitColors.N900}>
            {t('pageTitleJoinRequests')}
          </KitText>
        </View>
      )}
      {requests.length ? (
        <KitList
          data={requests}
          keyExtractor={({ id }) => id}
          animationEnabled={false}
          renderItem={({ item }) => (
            <JoinRequestRow
              request={item}
              onAnswered={id => setAnswered(before => [...before, id])}
            />
          )}
        />
      ) : (
        <View style={styles.centred}>
          {load.isLoading ? (
            <KitLoader />
          ) : load.failure ? (
            <KitErrorView
              errorCode={load.failure.status || GATEWAY_TIMEOUT}
              onRetry={load.reload}
            />
          ) : (
            <>
              <KitText fontSize={36}>🎉</KitText>
              <KitText role="heading" bold center color={KitColors.N900}>
                {t('emptyMessageJoinRequestsTitle')}
              </KitText>
              <KitText center color={KitColors.N500}>
                {t('emptyMessageJoinRequestsSubtitle')}
              </KitText>
            </>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  title: {
    height: 78,
    justifyContent: 'center',
    paddingHorizontal: KitSpacing.l,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
  centred: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: KitSpacing.s,
    padding: KitSpacing.xl,
  },
});
