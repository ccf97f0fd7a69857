import type { FileMessagePayload } from '~/chatCore/sdk/messageFunctions';
import type { AgnosticFile } from '~/upload/AgnosticFile';

import { ratioOf } from './ratioOf';

const jpeg = 'image/jpeg';

/** Saving these again as JPEG makes them smaller, and removes where they were taken. */
const convertedTypes = [jpeg, 'image/webp'];

async function toJpeg(image: HTMLImageElement) {
  const canvas = document.createElement('canvas');
  canvas.width = image.naturalWidth;
  canvas.height = image.naturalHeight;
  canvas.getContext('2d')!.drawImage(image, 0, 0);
  const blob = await new Promise<Blob | null>(resolve => canvas.toBlob(resolve, jpeg));
  if (!blob) throw new Error('The picture could not be converted');
  return new File([blob], 'file.jpeg', { type: jpeg });
}

/** Prepares a picture for a message. Rejects if the browser can't read it. */
export async function processImageFile({
  uri,
  _original: original,
}: AgnosticFile): Promise<FileMessagePayload> {
  const image = new Image();
  image.src = uri;
  await image.decode();
  const file = convertedTypes.includes(original!.type) ? await toJpeg(image) : original!;
  const size = { width: image.naturalWidth, height: image.naturalHeight };
  return {
    customType: 'photo',
    data: { ratio: ratioOf(size) },
    file,
    name: file.name,
    type: file.type,
  };
}
