/*
 * Renders the workbench into the element with the id `root`, which must already exist.
 */
import { createRoot } from 'react-dom/client';

import { Workbench } from './Workbench';

export function startWorkbench() {
  createRoot(document.getElementById('root')!).render(<Workbench />);
}
