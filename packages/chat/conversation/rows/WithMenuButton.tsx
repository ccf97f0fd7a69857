import type { ReactNode } from 'react';

export interface WithMenuButtonProps {
  openMenu(): void;
  /** A message. */
  children: ReactNode;
}

/** Only browsers have a mouse. */
export const WithMenuButton = ({ children }: WithMenuButtonProps) => children;
