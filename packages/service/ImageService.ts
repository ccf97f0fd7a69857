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

interface ImageRequest {
  appKey: string;
  token?: string | null;
}

interface NewImage extends ImageRequest {
  /** The user who owns the picture. */
  endUserId: string;
  /** What it is for, such as "profile" or "channel banner". */
  type: string;
  contentType: string;
}

interface NewRendition extends ImageRequest {
  /** What it is for, such as "group events wide". The service derives the size from it. */
  type: string;
  /** The uploaded picture of the type "source". */
  source: { id: string; contentType: string; fileName: string };
}

const authProviderId = QUENTERRA_AUTH_PROVIDER_ID;

const urlOf = (id?: string) =>
  buildUrl({ host: getEnvironment().imageService, resource: 'image', id });

/** None of these operations rejects. */
export const ImageService = {
  /** Creates the record of a picture, whose file is uploaded afterwards. */
  createImage: ({ appKey, token, endUserId, type, contentType }: NewImage) =>
    BaseService.Post<ImageRecord>({
      url: urlOf(),
      appKey,
      token,
      authProviderId,
      data: {
        type,
        content_type: contentType,
        _embedded: { 'end-user': { id: endUserId } },
      },
    }),

  /** Derives a picture of another size from an uploaded one. */
  createRendition: ({ appKey, token, type, source }: NewRendition) =>
    BaseService.Post<ImageRecord>({
      url: urlOf(),
      appKey,
      token,
      authProviderId,
      data: {
        app_key: appKey,
        content_type: source.contentType,
        title: source.fileName,
        type,
        _embedded: { source: { id: source.id, type: 'source' } },
      },
    }),

  deleteImage: ({ appKey, token, id }: ImageRequest & { id: string }) =>
    BaseService.Delete({ url: urlOf(id), appKey, token, authProviderId }),
};
