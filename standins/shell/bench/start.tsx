/*
 * Renders the bench into the element `root`, which must already be on the page.
 */
import { createRoot } from 'react-dom/client';

import { Bench } from './Bench';

export function startBench() {
  createRoot(document.getElementById('root')!).render(<Bench />);
}
