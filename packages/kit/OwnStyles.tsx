import type { ReactNode } from 'react';

/** Only websites have styles of their own. */
export const OwnStyles = ({ children }: { children: ReactNode }) => children;
