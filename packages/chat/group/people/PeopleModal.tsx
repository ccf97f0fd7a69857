import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { addedUsersSelector } from '~/chatCore/store/chatSelectors';
import { setAddedUsers } from '~/chatCore/store/chatSlice';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { KitModalV2, KitSnack } from '~/kit/KitComponents';
import { useKitModalSnack } from '~/kit/overlays/KitModalV2';
import { WindowSizeMin } from '~/kit/sizes/SizeClass';

import { InviteScreen } from './InviteScreen';
import { MemberListScreen } from './MemberListScreen';

interface PeopleProps {
  channel: GroupChannel;
  allowInvites: boolean;
  onClose(): void;
}

interface PeopleModalProps extends PeopleProps {
  isVisible: boolean;
}

/** Everybody in a group, and the page to invite more people. */
export function PeopleModal({ isVisible, ...people }: PeopleModalProps) {
  const { width } = useWindowDimensions();
  const [isInviting, setInviting] = useState(false);
  const showList = () => setInviting(false);
  return (
    <KitModalV2
      isVisible={isVisible}
      // on the invite page these go back to the list, so that no press beside it loses the input
      onClose={isInviting ? showList : people.onClose}
      closeOnBackdropPress={!isInviting}
      anchorBottom={width < WindowSizeMin.L}
      swipeEnabled={false}
      coverScreen
      noScrollView
      modalStyle={styles.card}>
      {isInviting ? (
        <InviteScreen channel={people.channel} onClose={showList} />
      ) : (
        <MemberListScreen
          {...people}
          onInvite={people.allowInvites ? () => setInviting(true) : undefined}
        />
      )}
      <InviteSummary />
    </KitModalV2>
  );
}

/** Says who was invited and who was not, once the service has answered. */
function InviteSummary() {
  const dispatch = useDispatch<ChatDispatch>();
  const summary = useSelector(addedUsersSelector);
  const snack = useKitModalSnack();
  const show = useEffectEvent((text: string) => {
    snack.show(text, KitSnack.duration.LONG);
    dispatch(setAddedUsers(null));
  });
  useEffect(() => {
    if (summary) show(summary);
  }, [summary]);
  return null;
}

const styles = StyleSheet.create({
  card: { width: '100%', maxWidth: 620, height: '100%', maxHeight: 700, padding: 0 },
});
