import { host, isDark, onlyRoot } from '../address';

/** The simulated phone and the heights of its bars. */

export const isIos = host === 'ios';

export const theme = isDark ? 'dark' : 'light';

const bars = isIos
  ? { statusBar: 50, topBar: 44, tabBar: 49, homeIndicator: 34 }
  : { statusBar: 32, topBar: 56, tabBar: 64, homeIndicator: 20 };

/** A root that is started alone has the whole window. */
export const heights = onlyRoot ? { ...bars, statusBar: 0, tabBar: 0, homeIndicator: 0 } : bars;

export const isTablet = () => Math.min(innerWidth, innerHeight) >= 600;

export const installId = '5e0c1f3a-7d41-4d0e-9a55-0c6b1f2e8d11';
