/*
 * Shows the person in question between two thin lines inside a confirmation dialog, and leaves the
 * blocking itself to the caller. Visibility and the closing callbacks pass through to the dialog
 * unchanged.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitConfirmation } from '~/kit/KitComponents';
import { KitColors, KitSpacing } from '~/kit/tokens';

import type { ChatPerson } from './ChatPerson';
import { PersonLine } from './PersonLine';

interface BlockUserModalProps {
  isVisible: boolean;
  userToBlock?: ChatPerson | null;
  onClose(): void;
  confirmBlockUser(): void;
  /** Called after the closing animation. */
  onHidden?(): void;
}

/** Asks before a person is blocked. */
export function BlockUserModal({ userToBlock, confirmBlockUser, ...props }: BlockUserModalProps) {
  const { t } = useTranslation('messaging');
  // Callers should keep the person set until `onHidden`, because clearing it earlier removes the
  // dialog in the middle of its closing animation.
  if (!userToBlock) return null;
  return (
    <KitConfirmation
      {...props}
      title={t('blockUserWithName', { name: userToBlock.nickname })}
      text={t('areYouSureYouWantToBlockThisPersonMessage')}
      cancelTitle={t('buttonTitleNoCancel')}
      confirmTitle={t('buttonTitleYesBlock')}
      confirmColor={KitColors.N900}
      onConfirm={() => {
        // Only starts the blocking: the dialog closes without waiting, so success or failure has
        // to be shown by the caller.
        confirmBlockUser();
        props.onClose();
      }}>
      <View style={styles.person}>
        <PersonLine user={userToBlock} />
      </View>
    </KitConfirmation>
  );
}

const styles = StyleSheet.create({
  person: {
    paddingVertical: KitSpacing.s,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
});
