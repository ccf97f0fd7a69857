import type { ReactNode } from 'react';

export interface PopupsInsideProps {
  isFullscreen: boolean;
  children: ReactNode;
}

/** Phones show popups above everything. */
export const PopupsInside = ({ children }: PopupsInsideProps) => children;
