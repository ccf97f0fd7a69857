import { getPage, type PageName, setUpPages } from './pages';

interface Route {
  name: string;
  params?: object;
}

/** The pages with which the kiosk starts. In browsers, the address can choose one. */
export function getInitialState(first: PageName, startPage: PageName, addressed?: Route) {
  if (!addressed || setUpPages.includes(first)) return { routes: [{ name: first }] };
  // the kiosk is set up already: the hub asks for the passcode if there is one
  if (setUpPages.includes(addressed.name as PageName))
    return { routes: [{ name: 'KioskManager' }] };

  const { isForStaff, query = [] } = getPage(addressed.name);
  const below = isForStaff ? 'KioskManager' : startPage;
  // anybody can write an address: it may not say that staff have agreed to something
  const params = Object.entries(addressed.params ?? {}).filter(([name]) => query.includes(name));
  const page = { name: addressed.name, params: Object.fromEntries(params) };
  return { routes: below === page.name ? [page] : [{ name: below }, page] };
}
