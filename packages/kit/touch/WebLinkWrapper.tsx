import type { ReactElement } from 'react';

export interface WebLinkWrapperProps {
  /** The path of the page that the child opens. */
  href?: string;
  /** One element that can be pressed, such as a `KitTouchable` with the role "link". */
  children: ReactElement<{ href?: string }>;
}

/** Phones have no web addresses. */
export const WebLinkWrapper = ({ children }: WebLinkWrapperProps) => children;
