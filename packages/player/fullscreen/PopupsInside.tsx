import type { ReactNode } from 'react';

/** Phones show popups above everything. */
export const PopupsInside = ({ children }: { children: ReactNode }) => children;
