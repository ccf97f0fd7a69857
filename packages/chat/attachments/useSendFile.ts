/*
 * Takes a picked photo or file as far as the store's send action. Both ways note the reply first,
 * run the picker through `pick`, and hand the result to `send`, which builds the payload and
 * dispatches it; only the file way checks the size. What goes wrong in `send` before the upload
 * shows a message and gives false, while the upload itself isn't awaited.
 */
import debug from 'debug';
import { useTranslation } from 'react-i18next';
import { useDispatch } from 'react-redux';

import type { MessageData } from '~/chatCore/sdk/messageData';
import type { FileMessagePayload } from '~/chatCore/sdk/messageFunctions';
import { sbIsConnected } from '~/chatCore/sdk/userFunctions';
import type { ChatDispatch } from '~/chatCore/store/chatStore';
import { getReplyData, sendFileMessage } from '~/chatCore/store/messageActions';
import { setSuppressSendbirdBackgroundState } from '~/chatCore/store/systemSlice';
import { KitSnack } from '~/kit/KitComponents';
import { fileTooLargeMessage, isFileTooLarge } from '~/kit/utilities/fileSize';
import { logEvent } from '~/kit/utilities/logEvent';
import type { AgnosticFile } from '~/upload/AgnosticFile';
import { pickFile } from '~/upload/pickFile';
import { pickImage } from '~/upload/pickImage';

import { processImageFile } from './processImageFile';
import { usePageChannel } from './usePageChannel';

const log = debug('keld:chat:components:MessageTypeActionSheet');

/**
 * The payload has either `file` or `uri`, never both: the original object wins if the picker gave
 * one.
 */
const toPayload = ({
  fileName,
  contentType,
  uri,
  _original,
}: AgnosticFile): FileMessagePayload => ({
  customType: 'file',
  name: fileName,
  type: contentType,
  ...(_original ? { file: _original } : { uri }),
});

/** Lets the user choose a photo or a file, and sends it. Both resolve to whether it is being sent. */
export function useSendFile() {
  const { t } = useTranslation(['liveChat', 'messaging']);
  const dispatch = useDispatch<ChatDispatch>();
  const channel = usePageChannel();

  /** On phones the picker may cover the app, and the chat would disconnect. */
  async function pick(picker: typeof pickFile) {
    dispatch(setSuppressSendbirdBackgroundState(true));
    try {
      return await picker();
    } finally {
      // Runs also when the picker throws, or the suppression would stay on after it. The error
      // itself still reaches the caller, because `pick` runs outside the `try` of `send`.
      dispatch(setSuppressSendbirdBackgroundState(false));
    }
  }

  async function send(file: AgnosticFile, reply: MessageData) {
    // The content type decides, not the picker: an image chosen as a file is processed like a
    // photo.
    const isImage = file.contentType.startsWith('image/');
    try {
      const payload = isImage ? await processImageFile(file) : toPayload(file);
      // Checked after the picker and the processing, since the connection may have dropped
      // meanwhile.
      if (!channel || !sbIsConnected()) {
        KitSnack.show(t('liveChat:messageNotSent'));
        return false;
      }
      void dispatch(sendFileMessage(channel, payload, reply)); // says itself if the upload fails
      return true;
    } catch (error) {
      log('Could not read the picture', error);
      KitSnack.show(t('messaging:fileSendError', { name: file.fileName }));
      return false;
    }
  }

  return {
    async sendPhoto() {
      // Read before the picker opens, so the photo answers the message that was chosen at the
      // press.
      const reply = dispatch(getReplyData(channel));
      const image = await pick(pickImage);
      return Boolean(image) && send(image!, reply);
    },
    async sendFile() {
      const reply = dispatch(getReplyData(channel));
      const file = await pick(pickFile);
      if (!file) return false;
      if (!isFileTooLarge(file.size)) return send(file, reply);
      KitSnack.show(fileTooLargeMessage);
      logEvent('chat_file_exceeds_limit');
      return false;
    },
  };
}
