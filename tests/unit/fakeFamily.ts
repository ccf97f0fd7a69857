/*
 * Answers the app's requests with the data of a small family. `serveFamily` installs one function
 * as `network.answer`, which finds the route that fits a request, and `sentTo` uses the same
 * comparison to read back what was sent.
 */
import { network } from '#test/fakeNetwork';

type Request = Parameters<typeof network.answer>[0];
type Answer = ReturnType<typeof network.answer>;
type Answers = Record<string, Answer | ((request: Request) => Answer)>;

export const household = { id: 'hart', name: 'Hart' };

export const evelyn = {
  id: 'evelyn',
  first_name: 'Evelyn',
  last_name: 'Hart',
  household_role: 'parent',
  _embedded: { household },
};

export const theo = {
  id: 'theo',
  first_name: 'Theo',
  last_name: 'Hart',
  household_role: 'child',
  gender: 'male',
  date_of_birth: '2019-05-03T00:00:00+09:00',
  academic_grade: { name: '2nd' },
  allergy_notes: 'Peanuts',
};

/**
 * Has another last name and is served as a guest of the household, not as a member.
 */
export const mia = { id: 'mia', first_name: 'Mia', last_name: 'Bell', household_role: 'child' };

export const event = { id: 'gathering', title: 'Sunday Gathering', start_at: '', end_at: '' };

export const profiles = (...people: object[]) => ({ body: { _embedded: { profiles: people } } });

const usual: Answers = {
  'GET /unlock-codes': { body: {} },
  'GET /sessions': {
    body: { _embedded: { sessions: [{ id: 'kids', title: 'Kids', type: 'everyone' }] } },
  },
  'GET /households/hart': {
    body: { ...household, _embedded: { members: [evelyn, theo], 'guest-profiles': [mia] } },
  },
  'PATCH /profiles/theo': { body: theo },
};

const isFor = ({ method, url }: Request, route: string) => {
  const [routeMethod, path] = route.split(' ');
  return method === routeMethod && new URL(url).pathname.endsWith(path);
};

/** Simulates the services for a family. Each route, such as "POST /profiles", replaces a usual answer. */
export function serveFamily(answers: Answers = {}) {
  const all = { ...usual, ...answers };
  network.answer = request => {
    // The last fitting route wins, so a route that a test adds goes before the usual ones. One
    // that replaces a usual answer keeps the place of the original.
    const route = Object.keys(all).findLast(route => isFor(request, route));
    const answer = route ? all[route] : { status: 404 };
    return typeof answer === 'function' ? answer(request) : answer;
  };
}

/** The bodies that were sent to a route. */
export const sentTo = (route: string) =>
  network.sent
    .filter(request => isFor(request, route))
    .map(({ body }) => (body ? JSON.parse(body) : undefined));
