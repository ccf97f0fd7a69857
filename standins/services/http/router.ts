/*
 * Finds the handler for a method and a path. `createRouter` compiles the routes of the given
 * services once into a flat list, which keeps their order. Both lookups take the first route that
 * fits, so a specific route must stand before a general one that matches the same path.
 */
import { HttpError } from './http-error.ts';
import type { Handler, Service } from './service.ts';

interface Route {
  method: string;
  pattern: RegExp;
  service: Service;
  handler: Handler;
}

export interface Match {
  service: Service;
  handler: Handler;
  params: Record<string, string>;
}

/** `:name` matches one segment of the path, `:name*` matches the rest of the path. */
function toPattern(path: string): RegExp {
  // Dots are escaped first, because the second step inserts `.+`, whose dot must stay a wildcard.
  // `/images/:rendition.:ending` matches `/images/image.jpg` with the rendition `image` and the
  // ending `jpg`.
  const source = path
    .replace(/[.]/g, '\\.')
    .replace(/:(\w+)(\*?)/g, (_, name, rest) => `(?<${name}>${rest ? '.+' : '[^/]+'})`);
  return new RegExp(`^${source}$`);
}

export interface Router {
  /** The service that has a route for this path, with any method. */
  serviceAt: (path: string) => Service | undefined;
  /** Throws a 404 or 405 if no route matches. */
  find: (method: string, path: string) => Match;
}

export function createRouter(services: Service[]): Router {
  const routes: Route[] = services.flatMap(service =>
    Object.entries(service.routes).map(([route, handler]) => {
      const [method, path] = route.split(' ');
      return { method, pattern: toPattern(path), service, handler };
    }),
  );

  const serviceAt: Router['serviceAt'] = path =>
    routes.find(route => route.pattern.test(path))?.service;

  const find: Router['find'] = (method, path) => {
    // Matching the path before the method tells an unknown path (404) from a known path with the
    // wrong method (405).
    const candidates = routes.filter(route => route.pattern.test(path));
    if (candidates.length === 0) throw new HttpError(404, `No route matches ${path}.`);

    const route = candidates.find(
      candidate => candidate.method === (method === 'HEAD' ? 'GET' : method),
    );
    if (!route) {
      const allowed = candidates.map(candidate => candidate.method).join(', ');
      throw new HttpError(405, `${path} allows ${allowed}, not ${method}.`, { allow: allowed });
    }
    // Decoded after matching, so an encoded slash doesn't split a segment: `a%2Fb` matches `:name`
    // and arrives as `a/b`.
    const params = Object.entries(route.pattern.exec(path)?.groups ?? {});
    return {
      service: route.service,
      handler: route.handler,
      params: Object.fromEntries(params.map(([name, text]) => [name, decode(text)])),
    };
  };
  return { serviceAt, find };
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    // Without this, malformed text such as `%zz` would end as a 500 instead of a 400.
    throw new HttpError(400, `"${text}" is not valid URL encoding.`);
  }
}
