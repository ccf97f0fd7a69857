import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

import { AuthScreen } from '~/auth/AuthScreen';
import { getShortChannelUrl } from '~/chatCore/channelText';
import { messagingWebRoutes } from '~/chatCore/navigation/messagingWebRoutes';
import { useNavigateBack } from '~/chatCore/navigation/useNavigateBack';
import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { hostPlatform } from '~/kit/host';
import { KitButton, KitTouchableIcon } from '~/kit/KitComponents';
import { KitSafeAreaView } from '~/kit/layout/KitSafeArea';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { GroupEvent } from '../groupEventRecords';
import { GroupEventDetails } from './GroupEventDetails';
import { useGroupChannel, useGroupEvent } from './groupEventLoads';
import { PageStatus } from './PageStatus';

interface EventParams {
  eventId: string;
  /** The page from which people came, on the web. */
  r: string;
}

/** The page of a group's event. */
export function GroupEventDetailScreen() {
  const { app, tokens } = useShellContext();
  if (tokens.user) return <EventPage />;
  return (
    <AuthScreen
      appKey={app.appKey}
      openInNewTab
      targetAuthProviderId={QUENTERRA_AUTH_PROVIDER_ID}
    />
  );
}

function EventPage() {
  const { eventId } = useRouteParams<EventParams>();
  const event = useGroupEvent(eventId);
  const back = useBack(event.data);
  return (
    <KitSafeAreaView style={styles.page}>
      <View style={styles.bar}>
        <BackControl event={event.data} onPress={back} />
      </View>
      {event.data ? (
        <ScrollView contentContainerStyle={styles.content}>
          <GroupEventDetails event={event.data} />
        </ScrollView>
      ) : (
        <PageStatus load={event} />
      )}
    </KitSafeAreaView>
  );
}

/** On the web, people come from another page of the web app, and go back to it. */
function useBack(event: GroupEvent | undefined) {
  const { appKey } = useShellContext().app;
  const { r: referrer } = useRouteParams<EventParams>();
  const isWeb = hostPlatform === 'web';
  const channel = useGroupChannel(isWeb ? event?._embedded?.group?.id : undefined);
  const router = useRouter();
  const goBack = useNavigateBack();
  if (!isWeb) return goBack;

  const { channels, channelScreen, channelDetails, groupEventsList } = messagingWebRoutes;
  const pages: Record<string, typeof channelScreen> = {
    chat: channelScreen,
    calendar: groupEventsList,
  };
  const page = pages[referrer ?? ''] ?? channelDetails;
  const channelId = getShortChannelUrl(channel.data?.id);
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
