/*
 * Puts the phone form into a modal and closes it in two steps: `close` hides the modal, and
 * `onModalHide` then dismisses the hosted modal around it. Without a user token it draws nothing
 * and dismisses straight away.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { KitModalV2 } from '~/kit/KitComponents';
import { dismissHostedModal } from '~/kit/NativeHelpers';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';

import { AddPhonePromptContent, type AddPhonePromptProps } from './AddPhonePromptContent';

/** Asks signed-in users to add a phone number, so that they can sign in with it. */
export function AddPhonePrompt(props: AddPhonePromptProps) {
  const { user } = useShellContext().tokens;
  const { sizeClassV2 } = useSizeClass();
  const [isVisible, setVisible] = useState(true);
  // Below size class M the modal is a sheet at the bottom with 90% of the height; from M on it is
  // a card with vertical margins.
  const isSheet = sizeClassV2 < SizeClassV2.M;
  const close = () => setVisible(false);

  // the user may have signed out since the prompt was requested
  const isSignedOut = !user;
  useEffect(() => {
    if (isSignedOut) dismissHostedModal();
  }, [isSignedOut]);
  // Has to stay below the hooks, which React needs to run in the same order on every render.
  if (isSignedOut) return null;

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
