import { Keyboard } from 'react-native';

import { useRouteParams } from '~/chatCore/navigation/useRouteParams';

import { useChatNavigation } from '../navigation/useChatNavigation';
import { type AttachmentName, attachmentTypes } from './attachmentTypes';
import { useSendFile } from './useSendFile';

/** What the drawers of the composer do. */
export function useAttach() {
  const chat = useChatNavigation();
  const { channelId } = useRouteParams<{ channelId: string }>();
  const files = useSendFile();
  return {
    /** Sends a photo or a file. Resolves to whether the user has chosen one that can be sent. */
    send: (name: 'photo' | 'file') => (name === 'photo' ? files.sendPhoto() : files.sendFile()),
    /** Opens the screen on which people make the other kinds. */
    open(name: Exclude<AttachmentName, 'photo' | 'file'>) {
      Keyboard.dismiss();
      chat.open(attachmentTypes[name].picker.screen, { channelId });
    },
  };
}

export const isFileType = (name: AttachmentName) => name === 'photo' || name === 'file';
