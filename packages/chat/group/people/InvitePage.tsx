/*
 * Shows the invite form to those who may invite, and a status to others. The channel comes from
 * the store and its url loads the group; both decide about the permission. The form draws no
 * header of its own here but gets a component that sets the navigator's button.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { channelSelector } from '~/chatCore/store/chatSelectors';
import { useGroup } from '~/groups/useGroup';
import { KitButton, KitNotFound, KitSnack, LoadStatus } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { WithConversation } from '../../navigation/WithConversation';
import { type InviteHeaderProps, InviteScreen } from './InviteScreen';
import { mayInvite } from './mayInvite';
import { useInviteSummary } from './useInviteSummary';

/** The invite screen as a page of the navigator, for the conversation of its address. */
export const InvitePage = () => (
  <WithConversation>
    <OpenChannel />
  </WithConversation>
);

function OpenChannel() {
  const channel = useSelector(channelSelector);
  // Nothing is shown until the store has a channel.
  return channel && <Invitation channel={channel} />;
}

function Invitation({ channel }: { channel: GroupChannel }) {
  const navigation = useNavigation();
  const group = useGroup({ channelId: channel.url });
  useInviteSummary(KitSnack.show);
  // While the group loads, its data may still be undefined here. A refusal becomes "not found"
  // only once the load is ready, so people who may invite don't see that page too early.
  if (mayInvite(channel, group.data)) {
    return (
      <View style={styles.page}>
        <InviteScreen channel={channel} onClose={() => navigation.goBack()} Header={Header} />
      </View>
    );
  }
  return (
    <View style={[styles.page, styles.status]}>
      {group.status === 'ready' ? <KitNotFound /> : <LoadStatus load={group} />}
    </View>
  );
}

/** Writes into the header of the navigator, which has the title and the back button. */
function Header({ canInvite, onInvite }: InviteHeaderProps) {
  const { t } = useTranslation('messaging');
  const navigation = useNavigation();
  // The invitees change with every key typed. The effect event lets the button send the latest
  // ones without setting the header again.
  const invite = useEffectEvent(onInvite);
  useEffect(() => {
    // An undefined headerRight takes the button away when nobody is left to invite.
    navigation.setOptions({
      headerRight: canInvite
        ? () => (
            <View style={styles.button}>
              <KitButton title={t('invite')} height={36} onPress={() => invite()} />
            </View>
          )
        : undefined,
    });
  }, [navigation, canInvite, t]);
  // The component is mounted only for its effect.
  return null;
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: KitColors.N0 },
  status: { alignItems: 'center', justifyContent: 'center' },
  button: { marginRight: KitSpacing.l },
});
