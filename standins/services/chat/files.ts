import { randomUUID } from 'node:crypto';

import { HttpError } from '../http/http-error.ts';
import type { Service } from '../http/service.ts';

export interface Upload {
  name: string;
  type: string;
  /** The content in base64. */
  content: string;
}

const files = new Map<string, Upload>();

/** Keeps a file that somebody sends in a chat, until the services stop. */
export function addFile({ name, type, content }: Upload) {
  const id = randomUUID();
  files.set(id, { name, type, content });
  return { url: `{origin}/chat-files/${id}/${encodeURIComponent(name)}`, name, type };
}

/** The files that were sent in chats. Pages show them without a token. */
export const chatFiles: Service = {
  routes: {
    'GET /chat-files/:id/:name': ({ params }) => {
      const file = files.get(params.id);
      if (!file) throw new HttpError(404, 'There is no such file.');
      return {
        headers: { 'content-type': file.type || 'application/octet-stream' },
        body: Buffer.from(file.content, 'base64'),
      };
    },
  },
};
