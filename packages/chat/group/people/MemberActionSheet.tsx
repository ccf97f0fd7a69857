/*
 * Offers the actions for one person, asks for confirmation in an alert and then runs the chosen
 * one. The parent opens the sheet by passing a person and decides which action names appear, while
 * the texts and the thunk behind each name come from getMemberActions. A press goes through ask
 * and the alert to act, which dispatches the thunk. Success closes the sheet and leaves the
 * message to the parent; failure keeps it open with an error.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { GroupUser } from '~/chatClient/GroupChannel';
import { appKeySelector, channelSelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { ActionSheetItem, KitLoader, KitModal, KitText } from '~/kit/KitComponents';
import { kitAlert } from '~/kit/overlays/kitAlert';
import { useKitModalSnack } from '~/kit/overlays/KitModalV2';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { getMemberActions, type MemberAction } from './getMemberActions';

type Person = Pick<GroupUser, 'userId' | 'nickname'>;

interface MemberActionSheetProps {
  /** The sheet is open while there is somebody. */
  selectedUser?: Person;
  actions: readonly MemberAction[];
  onClose(): void;
  /** Shows a message after the sheet has closed. */
  showKitSnack(message: string): void;
}

/** What can be done with one person, such as removing them from the group. */
export function MemberActionSheet({ selectedUser, ...props }: MemberActionSheetProps) {
  // the last person stays while the sheet closes
  const [user, setUser] = useState(selectedUser);
  // Setting state during render makes React render again at once with the new person, so the old
  // name isn't painted first. The comparison ends the loop, and an undefined selectedUser leaves
  // the old user in place.
  if (selectedUser && selectedUser !== user) setUser(selectedUser);
  return (
    <KitModal visible={Boolean(selectedUser)} setVisible={props.onClose}>
      {user && <Actions {...props} user={user} />}
    </KitModal>
  );
}

function Actions({
  user,
  actions,
  onClose,
  showKitSnack,
}: Omit<MemberActionSheetProps, 'selectedUser'> & { user: Person }) {
  const { t } = useTranslation(['messaging', 'common']);
  const dispatch = useDispatch<ChatDispatch>();
  const channel = useSelector(channelSelector);
  const appKey = useSelector(appKeySelector);
  const snack = useKitModalSnack();
  const { running, run } = useOneAtATime<MemberAction>();
  const all = getMemberActions({ user, channel, appKey });

  function ask(name: MemberAction) {
    const { title, message, confirm, isDestructive, start, done } = all[name];
    const act = () =>
      run(name, async () => {
        // A falsy result counts as failure. The error appears in the sheet's own snack, and the
        // early return skips onClose so that the user can try again.
        if (!(await dispatch(start()))) return void snack.show(t('messaging:errorMessage'));
        onClose();
        showKitSnack(done);
      });
    kitAlert(title, message, [
      { text: t('common:buttonTitleCancel'), style: 'cancel' },
      {
        text: confirm,
        style: isDestructive ? 'destructive' : 'default',
        onPress: () => void act(),
      },
    ]);
  }

  return (
    <View style={styles.sheet}>
      <KitText fontSize={14} color={KitColors.N500}>
        {user.nickname}
      </KitText>
      {running ? (
        <KitLoader />
      ) : (
        actions.map(name => (
          <ActionSheetItem
            key={name}
            icon={all[name].icon}
            iconColor={all[name].isDestructive ? KitColors.R500 : KitColors.N900}
            label={all[name].label}
            onPress={() => ask(name)}
          />
        ))
      )}
    </View>
  );
}

/**
 * The minimum height keeps the sheet from collapsing when the loader replaces the rows.
 */
const styles = StyleSheet.create({ sheet: { gap: KitSpacing.xs, minHeight: 120 } });
