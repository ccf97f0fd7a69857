import { getPage, type PageName, setUpPages } from './pages';

interface Route {
  name: string;
  params?: object;
}

/** The pages with which the kiosk starts. In browsers, the address can choose one. */
export function getInitialState(first: PageName, startPage: PageName, addressed?: Route) {
  const [step, addressedStep] = [first, addressed?.name].map(name =>
    setUpPages.indexOf(name as PageName),
  );
  const isSetUp = step < 0;
  // during the set-up, an address can only lead further
  if (!addressed || (!isSetUp && addressedStep <= step)) return { routes: [{ name: first }] };
  // the hub asks for the passcode if there is one
  if (isSetUp && addressedStep >= 0) return { routes: [{ name: 'KioskManager' }] };

  const { isForStaff, query = [] } = getPage(addressed.name);
  const visitorsOrHub = isForStaff ? 'KioskManager' : startPage;
  const below = isSetUp ? visitorsOrHub : first;
  // anybody can write an address: it may not say that staff have agreed to something
  const params = Object.entries(addressed.params ?? {}).filter(([name]) => query.includes(name));
  const page = { name: addressed.name, params: Object.fromEntries(params) };
  return { routes: below === page.name ? [page] : [{ name: below }, page] };
}
