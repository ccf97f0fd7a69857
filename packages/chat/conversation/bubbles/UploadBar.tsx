import type { GroupMessage } from '~/chatClient/GroupChannel';
import { KitProgress } from '~/kit/KitComponents';

export const isUploading = ({ sendingStatus }: GroupMessage) => sendingStatus === 'pending';

/** Shown below a file until it is sent. The chat service doesn't report the progress. */
export const UploadBar = ({ message }: { message: GroupMessage }) =>
  isUploading(message) ? <KitProgress percentage={10} /> : null;
