/*
 * Shows one group event, or a sign-in page when the shell holds no user token. The route's eventId
 * loads the event, the event's group id loads the membership, and the membership decides whether
 * the controls for managers appear. Whether the attendance is open is kept in the route parameters
 * and not in component state. On the web, the route's r decides both where the back button leads
 * and what it is called.
 */
import { useNavigation } from '@react-navigation/native';
import { Suspense } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { AuthScreen } from '~/auth/AuthScreen';
import { getShortChannelUrl } from '~/chatCore/channelText';
import { messagingWebRoutes } from '~/chatCore/navigation/messagingWebRoutes';
import { useNavigateBack } from '~/chatCore/navigation/useNavigateBack';
import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { useFeatureFlag } from '~/kit/featureFlags/FeatureFlagProvider';
import { UNLEASH_TOGGLES } from '~/kit/featureFlags/toggles';
import { hostPlatform } from '~/kit/host';
import { KitButton, KitTouchableIcon } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { loadOnUse } from '~/kit/loadOnUse';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { isMissing } from '~/kit/utilities/failures';

import { AttendanceCall, AttendanceSummary } from '../attendance/AttendanceSection';
import { AttendanceModal } from '../attendance/CreateOrUpdateGroupAttendance';
import type { GroupEvent } from '../groupEventRecords';
import { isManager } from '../groupRecords';
import { GroupEventDetails } from './GroupEventDetails';
import { useGroupChannel, useGroupEvent, useMembership } from './groupEventLoads';
import { PageStatus } from './PageStatus';

/** Its form is large, and only managers need it. */
const GroupEventActions = loadOnUse(async () => ({
  default: (await import('./GroupEventActions')).GroupEventActions,
}));

interface EventParams {
  eventId: string;
  /** A command of the shell opens the attendance. */
  takeAttendance: boolean;
  /** The same in an address. */
  take_attendance: string;
  /** The page from which people came, on the web. */
  r: string;
}

/** The page of a group's event. */
export function GroupEventDetailScreen() {
  // The choice is made between two components and not inside one, so that the loads of EventPage
  // start only once there is a user token.
  return useShellContext().tokens.user ? <EventPage /> : <GuestPage />;
}

function GuestPage() {
  const { appKey } = useShellContext().app;
  // The key is encoded because it becomes one segment of the path: a key such as "a/b" gives
  // "a%2Fb" and adds no level to the address.
  const signIn = (
    <AuthScreen
      appKey={appKey}
      openInNewTab
      customReturnUrl={`${getEnvironment().host}/${encodeURIComponent(appKey)}/auth`}
      targetAuthProviderId={QUENTERRA_AUTH_PROVIDER_ID}
    />
  );
  if (hostPlatform === 'web') return signIn;
  return (
    <KitSafeAreaView style={styles.page}>
      <GuestBar />
      {signIn}
    </KitSafeAreaView>
  );
}

/** A component of its own, because `useNavigateBack` also handles Android's back button. */
const GuestBar = () => (
  <View style={styles.bar}>
    <BackControl onPress={useNavigateBack()} />
  </View>
);

function EventPage() {
  const { eventId, takeAttendance, take_attendance } = useRouteParams<EventParams>();
  const event = useGroupEvent(eventId);
  // The group id comes from the loaded event, so it is undefined at first. As long as no
  // membership has arrived, isTheirs is false and the controls for managers stay hidden.
  const membership = useMembership(event.data?._embedded?.group?.id).data;
  const isTheirs = Boolean(membership && isManager(membership));
  const back = useBack(event.data);
  const hasAttendance = useFeatureFlag(UNLEASH_TOGGLES.DISPATCH_GROUP_ATTENDANCE).isEnabled;
  const canTakeAttendance = isTheirs && hasAttendance;

  // the address says whether the attendance is open, so that it opens again after a reload
  const navigation = useNavigation();
  // Any value of take_attendance counts as open, which is why setTaking closes with undefined and
  // not with 'false'.
  const isTaking = Boolean(takeAttendance) || take_attendance !== undefined;
  // takeAttendance is cleared in both cases, since a true left there would keep the attendance
  // open after closing.
  const setTaking = (isOpen: boolean) =>
    navigation.setParams({
      takeAttendance: undefined,
      take_attendance: isOpen ? 'true' : undefined,
    } as never);
  const onPressAttendance = () => setTaking(true);
  // event.data can still be filled when the event is found missing. The body then gives way to
  // PageStatus, while GroupEventActions stays and learns of it through isDeleted. AttendanceModal
  // is rendered in every state but gets an event only when isTaking and canTakeAttendance hold, so
  // an address that asks for the attendance has to wait for the event and the membership.
  return (
    <KitSafeAreaView style={styles.page}>
      <View style={styles.bar}>
        <BackControl event={event.data} onPress={back} />
        {event.data && isTheirs && (
          <Suspense>
            <GroupEventActions
              event={event.data}
              isDeleted={isMissing(event.failure)}
              onSaved={id => navigation.setParams({ eventId: id } as never)}
              onDeleted={back}
            />
          </Suspense>
        )}
      </View>
      {event.data && !isMissing(event.failure) ? (
        <ScrollView contentContainerStyle={styles.content}>
          {canTakeAttendance && (
            <AttendanceCall event={event.data} onPressAttendance={onPressAttendance} />
          )}
          <GroupEventDetails event={event.data} />
          {canTakeAttendance && (
            <AttendanceSummary event={event.data} onPressAttendance={onPressAttendance} />
          )}
        </ScrollView>
      ) : (
        <PageStatus load={event} />
      )}
      <AttendanceModal
        event={isTaking && canTakeAttendance ? event.data : undefined}
        onClose={() => setTaking(false)}
      />
    </KitSafeAreaView>
  );
}

/** On the web, people come from another page of the web app, and go back to it. */
function useBack(event: GroupEvent | undefined) {
  const { appKey } = useShellContext().app;
  const { r: referrer } = useRouteParams<EventParams>();
  const isWeb = hostPlatform === 'web';
  // Only the web needs the channel, so other platforms pass no group id. Their return comes after
  // the last hook, because React needs the same hooks in the same order on each render.
  const channel = useGroupChannel(isWeb ? event?._embedded?.group?.id : undefined);
  const router = useRouter();
  const goBack = useNavigateBack();
  if (!isWeb) return goBack;

  const { channels, channelScreen, channelDetails, groupEventsList } = messagingWebRoutes;
  // The keys are values of r, and BackControl names its button by the same keys, so a page added
  // here needs its name there. With r as "calendar" the way back is groupEventsList, and without r
  // it is channelDetails.
  const pages: Record<string, typeof channelScreen> = {
    chat: channelScreen,
    calendar: groupEventsList,
  };
  const page = pages[referrer ?? ''] ?? channelDetails;
  const channelId = getShortChannelUrl(channel.data?.id);
  // Without a channel id none of these pages can be built, so the press leads to channels, which
  // needs only the app key.
  return () => router.push(channelId ? page(appKey, channelId) : channels(appKey));
}

function BackControl({ event, onPress }: { event?: GroupEvent; onPress(): void }) {
  const { t } = useTranslation(['groups', 'common', 'check-in']);
  const { r: referrer } = useRouteParams<EventParams>();
  if (hostPlatform !== 'web') {
    const isIOS = hostPlatform === 'ios';
    return (
      <KitTouchableIcon
        name={isIOS ? 'close' : 'bar-back-android'}
        aria-label={isIOS ? t('common:buttonTitleClose') : t('check-in:buttonTitleBack')}
        color={KitColors.N900}
        buttonSize={40}
        onPress={onPress}
      />
    );
  }
  const names: Record<string, string> = {
    chat: t('groups:chat'),
    calendar: t('groups:calendar'),
  };
  // The title takes the first that exists: the name for r, the name of the group, then the general
  // text. Without r, it therefore changes to the group's name once the event has loaded.
  return (
    <KitButton
      small
      secondary
      icon="bar-back-android"
      title={
        names[referrer ?? ''] ?? event?._embedded?.group?.name ?? t('check-in:buttonTitleBack')
      }
      onPress={onPress}
    />
  );
}

const maxWidth = 836;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    width: '100%',
    maxWidth,
    alignSelf: 'center',
    paddingVertical: KitSpacing.s,
    paddingHorizontal: KitSpacing.l,
  },
  content: {
    width: '100%',
    maxWidth,
    alignSelf: 'center',
    gap: KitSpacing.xl,
    padding: KitSpacing.l,
    paddingBottom: KitSpacing.xxxl,
  },
});
