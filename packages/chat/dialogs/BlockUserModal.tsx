import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { ConfirmationModal } from '~/chatClient/ConfirmationModal';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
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
  const { sizeClass } = useSizeClass();
  if (!userToBlock) return null;
  return (
    <ConfirmationModal
      {...props}
      isSmall={sizeClass === SizeClass.Small}
      title={t('blockUserWithName', { name: userToBlock.nickname })}
      text={t('areYouSureYouWantToBlockThisPersonMessage')}
      cancelTitle={t('buttonTitleNoCancel')}
      confirmTitle="Yes, block"
      confirmColor={KitColors.N900}
      onConfirm={() => {
        confirmBlockUser();
        props.onClose();
      }}>
      <View style={styles.person}>
        <PersonLine user={userToBlock} />
      </View>
    </ConfirmationModal>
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
