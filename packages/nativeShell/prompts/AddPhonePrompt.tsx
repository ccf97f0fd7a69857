import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { KitModalV2 } from '~/kit/KitComponents';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';

import { AddPhonePromptContent, type AddPhonePromptProps } from './AddPhonePromptContent';

/** Offers people who have signed in to do so by phone the next time. */
export function AddPhonePrompt(props: AddPhonePromptProps) {
  const { user } = useShellContext().tokens;
  const { sizeClassV2 } = useSizeClass();
  const [isVisible, setVisible] = useState(true);
  const isSheet = sizeClassV2 < SizeClassV2.M;
  const close = () => setVisible(false);

  // somebody who has just signed out has no account to add a phone to
  const isForNobody = !user;
  useEffect(() => {
    if (isForNobody) dismissHostedModal();
  }, [isForNobody]);
  if (isForNobody) return null;

  return (
    <KitModalV2
      coverScreen
      avoidKeyboard
      noScrollView
      anchorBottom={isSheet}
      swipeEnabled={false}
      closeOnBackdropPress={false}
      isVisible={isVisible}
      onClose={close}
      onModalHide={dismissHostedModal}
      modalStyle={[styles.card, isSheet ? styles.sheet : styles.middle]}>
      <AddPhonePromptContent {...props} onClose={close} />
    </KitModalV2>
  );
}

const styles = StyleSheet.create({
  card: { width: '100%', maxWidth: 600, alignSelf: 'center' },
  sheet: { height: '90%' },
  middle: { marginVertical: 20 },
});
