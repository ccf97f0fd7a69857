import { createContext, useContext } from 'react';

import type { PageName } from './pages';

/** Says whether a page is built. Nothing leads to the others. */
export const HasPage = createContext<(name: PageName) => boolean>(() => false);

export const useHasPage = (name: PageName) => useContext(HasPage)(name);
