/*
 * Checks both directions of `createPageLinking` in a browser: which pages an address opens, and
 * which address a stack of pages gets. Each test sets the address first, because
 * `createPageLinking` reads it as soon as it is called.
 */
import { createPageLinking } from './createPageLinking';

const pages = {
  Schedule: { path: '' },
  Availability: { path: 'availability', query: ['month'] },
  Unavailable: { path: 'availability/:id' },
  Picker: {},
};

/**
 * Makes a route one string of its name and parameter values, such as "Unavailable 7".
 */
const namesOf = (state?: { routes: { name: string; params?: object }[] }) =>
  state?.routes.map(({ name, params }) => [name, ...Object.values(params ?? {})].join(' '));

afterEach(() => history.replaceState(null, '', '/'));

test.each([
  ['/CHURCH/plan/availability/7', { pathPrefix: 'CHURCH/plan' }],
  ['/rev:abc/CHURCH/availability/7', { pathPrefix: 'CHURCH' }],
  ['/availability/7', { pathPrefix: '' }],
  ['/?root=Schedule&theme=dark&page=availability/7', { pathParam: 'page' }],
])('%s opens a page above the first one, and comes back after a reload', (address, options) => {
  history.replaceState(null, '', address);
  const { linking, addressed } = createPageLinking({ pages, home: 'Schedule', ...options });
  expect(linking.enabled).toBe(true);
  expect(namesOf(addressed)).toEqual(['Schedule', 'Unavailable 7']);
  // In the last case "page" has to stand at the end: the other parameters are kept in their order,
  // and the stack's own one is added after them.
  expect(linking.getPathFromState!(addressed!)).toBe(address);

  // a page without a path keeps the address of the one below
  const withPicker = { routes: [...addressed!.routes, { name: 'Picker' }] };
  expect(linking.getPathFromState!(withPicker)).toBe(address);
});

test('an address keeps only the parameters of its row', () => {
  const { linking } = createPageLinking({ pages, home: 'Schedule', pathPrefix: 'CHURCH' });
  // A function can't stand in an address. `onSave` is in neither the path nor the `query` of the
  // row, so it is dropped.
  const params = { month: '2027-05', onSave: () => {} };
  const address = linking.getPathFromState!({ routes: [{ name: 'Availability', params }] });
  expect(address).toBe('/CHURCH/availability?month=2027-05');

  const inQuery = createPageLinking({ pages, home: 'Schedule', pathParam: 'page' }).linking;
  const own = inQuery.getPathFromState!({ routes: [{ name: 'Availability', params }] });
  // `getStateFromPath` adds the home page below only if the path equals the browser's address. The
  // month is inside the value of "page", as "availability%3Fmonth%3D2027-05".
  history.replaceState(null, '', own);
  expect(namesOf(inQuery.getStateFromPath!(own))).toEqual(['Schedule', 'Availability 2027-05']);
});

// In order: another path, a prefix that only begins alike, a prefix without a known page, linking
// turned off, and neither prefix nor parameter. An empty prefix would count as one, a missing
// prefix doesn't.
test.each([
  ['/about/team', { pathPrefix: 'CHURCH' }],
  ['/CHURCHES/availability', { pathPrefix: 'CHURCH' }],
  ['/CHURCH/about', { pathPrefix: 'CHURCH' }],
  ['/CHURCH/availability', { pathPrefix: 'CHURCH', enableLinking: false }],
  ['/availability', {}],
])('the page at %s keeps its address', (address, options) => {
  history.replaceState(null, '', address);
  const { linking, addressed } = createPageLinking({ pages, home: 'Schedule', ...options });
  expect([linking.enabled, addressed]).toEqual([false, undefined]);
});
