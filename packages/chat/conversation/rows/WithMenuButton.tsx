import type { ReactNode } from 'react';

export interface WithMenuButtonProps {
  /** A message that is still being sent has no menu yet. */
  openMenu?(): void;
  /** A message. */
  children: ReactNode;
}

/** Only browsers have a mouse. */
export const WithMenuButton = ({ children }: WithMenuButtonProps) => children;
