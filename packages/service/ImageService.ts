import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { LoadError } from '~/kit/loading/bodyOf';

import BaseService from './BaseService';
import { buildUrl } from './buildUrl';
import type { ServiceResponse } from './ServiceResponse';

/** A picture at the platform. */
export interface ImageRecord {
  id: string;
  content_type: string;
  /** The address to which the file is sent. */
  _links: { presigned_upload_url: { href: string } };
}

interface ImageServiceResult<Body> {
  /** 0 when there was no response. */
  status: number;
  /** Only after a success. */
  meta?: object;
  data?: Body;
  /** The reason for a failure, for the log. */
  message?: string;
}

const authProviderId = QUENTERRA_AUTH_PROVIDER_ID;

const urlOf = (resource: string, id: string) => buildUrl({ host: ImageService.host, resource, id });

async function resultOf<Body>(
  request: Promise<ServiceResponse<Body>>,
): Promise<ImageServiceResult<Body>> {
  const { status = 0, body, message } = await request;
  return [200, 201, 204].includes(status) ? { meta: {}, status, data: body } : { status, message };
}

/** The pictures of the platform. None of these operations rejects. `resource` is mostly "image". */
export const ImageService = {
  get host() {
    return getEnvironment().imageService;
  },

  get: <Body = ImageRecord>(appKey: string, resource: string, id = '', token?: string | null) =>
    resultOf<Body>(BaseService.Get({ url: urlOf(resource, id), appKey, token, authProviderId })),

  /** The new record belongs to the end user. With `raw`, the body is sent as it is. */
  post: <Body = ImageRecord>(
    appKey: string,
    resource: string,
    endUserId: string,
    body: object,
    id = '',
    token?: string | null,
    raw = false,
  ) =>
    resultOf<Body>(
      BaseService.Post({
        url: urlOf(resource, id),
        appKey,
        token,
        authProviderId,
        data: raw ? body : { ...body, _embedded: { 'end-user': { id: endUserId } } },
      }),
    ),

  delete: (appKey: string, resource: string, id = '', token?: string | null) =>
    resultOf(BaseService.Delete({ url: urlOf(resource, id), appKey, token, authProviderId })),
};

/** Returns the picture that a request has created, or throws a `LoadError` if there is none. */
export function createdImage({ status, message, data }: ImageServiceResult<ImageRecord>) {
  // a public network may send its sign-in page instead
  if (!data?.id) throw new LoadError({ status, data: null }, message);
  return data;
}
