import { HttpError } from '../http/http-error.ts';
import type { Service } from '../http/service.ts';

/** A web page outside the platform: a record in `fixtures/link-previews.json`. */
interface LinkedPage {
  url: string;
  title: string;
  description: string;
  /** The id of an image. */
  image: string;
}

/** A proxy that reads web pages. Chats show their title, description and image. */
export const linkPreviews: Service = {
  routes: {
    'GET /link-previews/get': ({ query, data, origin }) => {
      const pages = data.list<LinkedPage>('link-previews');
      const page = pages.find(({ url }) => url === query.get('url'));
      if (!page) throw new HttpError(404, 'The page could not be read.');
      const meta = Object.entries({
        title: page.title,
        description: page.description,
        image: `${origin}/images/image.jpg?id=${page.image}&w=640&h=360`,
      }).map(([name, content]) => `<meta property="og:${name}" content="${content}">`);
      const contents = `<html><head>${meta.join('')}</head></html>`;
      return { body: { contents, status: { content_type: 'text/html', http_code: 200 } } };
    },
  },
};
