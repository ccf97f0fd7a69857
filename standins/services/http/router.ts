import { Refusal } from './refusal.ts';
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

/** `:name` stands for one part of the path, `:name*` for all the rest of it. */
function toPattern(path: string): RegExp {
  const parts = path
    .replace(/[.]/g, '\\.')
    .replace(/:(\w+)(\*?)/g, (_, name, rest) => `(?<${name}>${rest ? '.+' : '[^/]+'})`);
  return new RegExp(`^${parts}$`);
}

export interface Router {
  /** The service that a path belongs to, whatever the method. */
  serviceAt: (path: string) => Service | undefined;
  /** Without a handler for the request, the caller gets a 404 or 405. */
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
    const here = routes.filter(route => route.pattern.test(path));
    if (here.length === 0) throw new Refusal(404, `There is nothing at ${path}.`);

    const route = here.find(candidate => candidate.method === (method === 'HEAD' ? 'GET' : method));
    if (!route) {
      const allowed = here.map(candidate => candidate.method).join(', ');
      throw new Refusal(405, `${path} takes ${allowed}, not ${method}.`, { allow: allowed });
    }
    const named = Object.entries(route.pattern.exec(path)?.groups ?? {});
    return {
      service: route.service,
      handler: route.handler,
      params: Object.fromEntries(named.map(([name, text]) => [name, decode(text)])),
    };
  };
  return { serviceAt, find };
}

function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    throw new Refusal(400, `"${text}" is not a well-formed part of an address.`);
  }
}
