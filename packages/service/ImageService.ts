import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';

import BaseService from './BaseService';
import { buildUrl } from './buildUrl';

/** A picture at the platform. */
export interface ImageRecord {
  id: string;
  content_type: string;
  /** The address to which the file is sent. */
  _links: { presigned_upload_url: { href: string } };
}

interface NewImage {
  appKey: string;
  token?: string | null;
  /** The user who owns the picture. */
  endUserId: string;
  /** What it is for, such as "profile" or "channel banner". */
  type: string;
  contentType: string;
}

export const ImageService = {
  /** Creates the record of a picture, whose file is uploaded afterwards. Never rejects. */
  createImage: ({ appKey, token, endUserId, type, contentType }: NewImage) =>
    BaseService.Post<ImageRecord>({
      url: buildUrl({ host: getEnvironment().imageService, resource: 'image' }),
      appKey,
      token,
      authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
      data: {
        type,
        content_type: contentType,
        _embedded: { 'end-user': { id: endUserId } },
      },
    }),
};
