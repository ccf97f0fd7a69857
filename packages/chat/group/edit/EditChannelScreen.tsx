/*
 * Edits a group's name, description and cover. The form keeps only the touched fields and lays
 * them over the channel's current values for display. Saving first uploads a cover that is still a
 * file of the device, then sends the changes, and leaves the page only if that succeeds. One
 * runner, useOneAtATime, covers both steps, and its state selects the overlay.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';

import type { GroupChannel } from '~/chatClient/GroupChannel';
import { updateChannel } from '~/chatCore/store/channelActions';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitInput, KitSnack, LoadingOverlay, PageContent } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';
import { type AgnosticFile, isLocalFileUrl } from '~/upload/AgnosticFile';
import { pickImage } from '~/upload/pickImage';

import { getChannelDescription } from '../channelDescription';
import { ChannelAvatarList } from './ChannelAvatarList';
import { GroupRows } from './GroupRows';
import { ManagerPage } from './ManagerPage';
import { useChatImageUpload } from './useChatImageUpload';
import { useSettingsForm } from './useSettingsForm';

const maxDescription = 190;

/** Changes the name, description and cover of a group, and leads to its other settings. */
export const EditChannelScreen = () => (
  <ManagerPage>{channel => <Form key={channel.url} channel={channel} />}</ManagerPage>
);

/**
 * A missing field means untouched. An empty string is a real change, such as a cleared
 * description.
 */
interface Changes {
  name?: string;
  description?: string;
  cover?: string;
}

/**
 * The caller keys this form by the channel's url, so another channel starts with fresh state
 * instead of the edits made for the last one.
 */
function Form({ channel }: { channel: GroupChannel }) {
  const { t } = useTranslation(['messaging', 'groups']);
  const dispatch = useDispatch<ChatDispatch>();
  const navigation = useNavigation();
  // only these are saved, so that another manager's changes stay
  const [changes, setChanges] = useState<Changes>({});
  // Kept apart from the chosen cover, so the picked picture stays on offer when the user selects
  // another one.
  const [picked, setPicked] = useState<AgnosticFile>();
  const { uploadImage, progress } = useChatImageUpload();
  const { running, run } = useOneAtATime<'saving' | 'uploading'>();
  // Merges into the latest state, so an upload that finishes late does not undo other edits made
  // since the render it started from.
  const change = (field: Changes) => setChanges(last => ({ ...last, ...field }));

  // These defaults apply only to undefined, so a name that was emptied stays empty in the input
  // and does not jump back to the stored one.
  const {
    name = channel.name,
    description = getChannelDescription(channel),
    cover = channel.coverUrl,
  } = changes;
  // A touched field counts even if its text is back to the stored value.
  const hasChanges = Object.keys(changes).length > 0;
  // Both parts matter: after picking a picture and then choosing a stock cover, the cover is no
  // local file and nothing is uploaded.
  const isUpload = Boolean(picked) && isLocalFileUrl(cover);

  /** Resolves to the address of the cover on the server. */
  async function upload(file: AgnosticFile) {
    const { url } = await uploadImage(file, 'channel banner');
    // another attempt to save needs no other upload
    setPicked({ ...file, uri: url });
    // The picked file and the cover get the same new address, so the picture remains marked as
    // chosen in the list.
    change({ cover: url });
    return url;
  }

  const leave = useSettingsForm({
    hasChanges,
    isSaving: Boolean(running),
    onSave: () => void save(),
  });

  function save() {
    return run(isUpload ? 'uploading' : 'saving', async () => {
      // A local copy is needed because changes belongs to the render in which save was called; the
      // address set by upload would not show up in it.
      let coverUrl = changes.cover;
      try {
        if (isUpload) coverUrl = await upload(picked!);
      } catch {
        // Stops before the channel is updated and keeps the form open with its changes.
        return void KitSnack.show(t('messaging:saveError'));
      }
      if (!navigation.isFocused()) return; // whoever leaves during the upload has discarded the changes
      // Untouched fields go out as undefined. A description of 200 characters can be typed, with
      // the counter in red, but only its first 190 are sent.
      const update = updateChannel(channel, {
        name: changes.name,
        cover_url: coverUrl,
        description: changes.description?.slice(0, maxDescription),
      });
      if (await dispatch(update)) leave(); // it says itself when it fails
    });
  }

  // Makes a picture from the device the chosen cover, without uploading it yet. A pick that fails
  // or yields no file leaves the form as it was.
  async function pick() {
    const file = await pickImage().catch(() => undefined);
    if (!file) return;
    setPicked(file);
    change({ cover: file.uri });
  }

  return (
    <View style={styles.screen}>
      <PageContent>
        <ChannelAvatarList
          channelImage={cover}
          ownImages={[picked?.uri ?? '', channel.coverUrl]}
          setChannelImage={address => change({ cover: address })}
          onPickPress={() => void pick()}
        />
        <KitInput
          label={t('messaging:groupName')}
          placeholder={t('messaging:enterChannelName')}
          value={name}
          onChangeText={text => change({ name: text })}
        />
        <KitInput
          multiline
          label={t('groups:labelDescription')}
          placeholder={t('messaging:typeADescription')}
          rightLabel={
            description
              ? `${description.length} / ${maxDescription}`
              : t('messaging:maxCharacters', { count: maxDescription })
          }
          rightLabelStyle={description.length > maxDescription && { color: KitColors.R500 }}
          value={description}
          onChangeText={text => change({ description: text })}
        />
        <GroupRows channelUrl={channel.url} />
      </PageContent>
      {running === 'saving' && <LoadingOverlay />}
      {running === 'uploading' && (
        <LoadingOverlay text={t('messaging:uploadingPhoto')} progress={progress} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
