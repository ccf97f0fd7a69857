/*
 * Asks for the name of a group, creates a channel with the user as its member, and opens it. Both
 * the button and the submit key of the input call create, which runs under the "creating" state
 * that also drives the button's loading look and the guard for unsaved changes. A channel that
 * could not be created leaves the page open with the name still in the field.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { ChannelType } from '~/chatCore/messagingEnums';
import { userSelector } from '~/chatCore/store/chatSelectors';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { createNewChannel } from '~/chatCore/store/createNewChannel';
import { PlatformKeyboardSpacer } from '~/kit/forms/PlatformKeyboardSpacer';
import { showProblem } from '~/kit/forms/showProblem';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitButton, KitIcon, KitInput, KitText } from '~/kit/KitComponents';
import { useUnsavedChanges } from '~/kit/navigation/useUnsavedChanges';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { ModalPage } from '../../components/ModalPage';
import { useOpenNewChannel } from './useOpenNewChannel';

/**
 * The texts are translation keys, and "as const" keeps them literal for t. The icon also serves as
 * the React key, so no two hints may share one.
 */
const hints = [
  { icon: 'user-search', text: 'nameYourGroupSomethingThatsEasilyRecognizable' },
  { icon: 'megaphone', text: 'groupCreatorInstructions' },
] as const;

/** Starts a new group, whose only member is the user. */
export function CreateChannelModal() {
  const { t } = useTranslation(['messaging', 'groups']);
  const dispatch = useDispatch<ChatDispatch>();
  const user = useSelector(userSelector);
  const openChannel = useOpenNewChannel();
  const [name, setName] = useState('');
  const { running, run } = useOneAtATime<'creating'>();
  // Spaces alone don't count as a change.
  const leave = useUnsavedChanges({
    hasChanges: Boolean(name.trim()),
    text: t('groups:unsavedChangesDescription'),
    isSaving: Boolean(running),
  });

  const create = () =>
    run('creating', async () => {
      // Without a user in the store the list is empty.
      const members = user ? [user] : [];
      const channel = await dispatch(createNewChannel(ChannelType.Group, name, members));
      // The name is still in the field here, so hasChanges is true. Opening the channel therefore
      // goes through leave instead of navigating directly past the guard.
      if (channel) leave(() => openChannel(channel));
      else showProblem(t('errorMessage'));
    });

  return (
    <ModalPage title={t('createGroup')}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <KitInput
          autoFocus
          label={t('groupName')}
          placeholder={t('groupNameTeamNameTopicEtc')}
          value={name}
          onChangeText={setName}
          onSubmitEditing={() => name && void create()}
        />
        {hints.map(({ icon, text }) => (
          <View key={icon} style={styles.hint}>
            <KitIcon name={icon} size={28} color={KitColors.brand} />
            <KitText color={KitColors.N500} style={styles.text}>
              {t(text)}
            </KitText>
          </View>
        ))}
        <KitButton
          title={t('createGroup')}
          disabled={!name}
          isLoading={running === 'creating'}
          marginTop={KitSpacing.xl}
          onPress={() => void create()}
        />
      </ScrollView>
      <PlatformKeyboardSpacer />
    </ModalPage>
  );
}

const styles = StyleSheet.create({
  content: { gap: KitSpacing.xl, padding: KitSpacing.l },
  hint: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.l },
  text: { flex: 1 },
});
