/*
 * Shows the avatar with photo upload, which comes from the upload code and not from the kit, with
 * a sample name and photo.
 */
import { PhotoUpload } from '~/upload/PhotoUpload';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { samples, unset } from '../samples';

const propList: PropsList = [
  { name: 'endUserId', default: unset, description: 'The person to whom the photo will belong.' },
  { name: 'nickname', default: "''", description: 'Name of the person, for the initials.' },
  { name: 'imageUrl', default: unset, description: 'URL template of the photo.' },
  { name: 'onPhotoChange', default: unset, description: 'Called after an upload.' },
];

/**
 * Neither endUserId nor onPhotoChange is passed, so the page names no owner for a photo and runs
 * nothing of its own after an upload.
 */
export const KitEditableAvatarPreview = () => (
  <Preview propList={propList}>
    <PhotoUpload nickname={samples.name} imageUrl={samples.photo} />
  </Preview>
);
