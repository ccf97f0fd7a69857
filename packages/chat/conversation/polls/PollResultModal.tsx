/*
 * Finds the poll named by the route and shows its results. It prefers the message in the store, so
 * changes there show up at once, and loads the message only if the store doesn't have it. Until
 * there is a message, the page shows a general title and either the state of the load or that
 * nothing was found.
 */
import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { getFullChannelUrl } from '~/chatCore/channelText';
import { useRouteParams } from '~/chatCore/navigation/useRouteParams';
import { sbGetMessage, waitForSendbirdConnection } from '~/chatCore/sdk/messageFunctions';
import { currentMessagesSelector } from '~/chatCore/store/chatSelectors';
import { KitNotFound, LoadStatus } from '~/kit/KitComponents';
import { useLoad } from '~/kit/loading/useLoad';

import { ModalPage } from '../../components/ModalPage';
import { getResultsTitle, PollResults } from './PollResults';

/**
 * The screen with the results of a poll, for phones and narrow web pages. When the page becomes wide, it
 * stays open in a card.
 */
export function PollResultModal() {
  const { t } = useTranslation('messaging');
  // Parameters taken from an address arrive as text, whatever the type says. Hence the Number()
  // around the ID: “42” would never equal 42.
  const { channelId, messageId } = useRouteParams<{ channelId: string; messageId: number }>();
  // Reading the context gives undefined outside a navigator, where useNavigation would throw.
  const navigation = useContext(NavigationContext);
  const known = useSelector(currentMessagesSelector).find(
    message => message.messageId === Number(messageId),
  );
  // the address of this screen can also be opened without the conversation
  const load = useLoad(
    !known && channelId && messageId && ['poll', channelId, messageId],
    async (_, channelId, messageId) => {
      // The request needs a connection, which may not exist yet if this screen is the first to
      // open.
      await waitForSendbirdConnection();
      return sbGetMessage(Number(messageId), { url: getFullChannelUrl(channelId) });
    },
    { keepsLast: false },
  );
  const message = known ?? load.data;
  const title = message && getResultsTitle(message);
  useEffect(() => {
    if (title) navigation?.setOptions({ title });
  }, [navigation, title]);
  // With a part missing there is nothing to load, so a load status would never come to an end.
  const hasAddress = Boolean(channelId && messageId);
  return (
    <ModalPage title={title ?? t('titlePollResponses')}>
      {message ? (
        <PollResults message={message} />
      ) : (
        <View style={styles.status}>
          {hasAddress ? <LoadStatus load={load} /> : <KitNotFound />}
        </View>
      )}
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  status: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
