import { randomUUID } from 'node:crypto';

import { HttpError } from '../http/http-error.ts';
import { readRecord, type Service } from '../http/service.ts';

interface Upload {
  content_type: string;
  /** Missing until the file has arrived. */
  bytes?: Buffer;
  /** The id of the picture from which this one is derived. */
  source?: string;
}

const uploads = new Map<string, Upload>();

/** The picture that somebody has uploaded under this id. It is kept until the services stop. */
export const findUpload = (id: string) => {
  const { source = id } = uploads.get(id) ?? {};
  const upload = uploads.get(source);
  return upload?.bytes && { type: upload.content_type, bytes: upload.bytes };
};

/** The platform's image service. The file itself goes to the presigned address that it returns. */
export const imageRecords: Service = {
  token: 'required',
  routes: {
    'POST /files/v1/images': ({ body }) => {
      const { type, content_type, _embedded = {} } = readRecord(body) as any;
      const source = _embedded.source?.id;
      if (source && !findUpload(source))
        throw new HttpError(404, 'The source has not been uploaded.');
      if (!source && !_embedded['end-user']?.id)
        throw new HttpError(400, 'The image needs the user who owns it.');
      const id = randomUUID();
      uploads.set(id, { content_type: String(content_type), source });
      if (source) return { status: 201, body: { id, type, content_type } };
      const href = `http://{outside}/object-store/${id}?signature=${randomUUID()}`;
      return {
        status: 201,
        body: { id, type, content_type, _links: { presigned_upload_url: { href } } },
      };
    },

    'DELETE /files/v1/images/:id': ({ params }) => {
      if (!uploads.delete(params.id)) throw new HttpError(404, 'This image is unknown.');
      return { status: 204 };
    },
  },
};

/** The object store behind the presigned addresses, which are secret and need no token. */
export const objectStore: Service = {
  routes: {
    'PUT /object-store/:id': ({ params, headers, body }) => {
      const upload = uploads.get(params.id);
      if (!upload) throw new HttpError(404, 'This address is unknown.');
      if (headers.authorization) throw new HttpError(400, 'Only one way to sign in is allowed.');
      if (headers['content-type'] !== upload.content_type || !Buffer.isBuffer(body))
        throw new HttpError(403, 'The file has another type than the signature says.');
      upload.bytes = body;
      return { status: 200 };
    },
  },
};
