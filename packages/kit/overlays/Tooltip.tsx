import type { ReactElement, ReactNode } from 'react';

export interface TooltipProps {
  /** One element. */
  children: ReactElement;
  /** A text, or a component that renders one. */
  label?: ReactNode;
  /** Longer labels get several lines. By default they have one. */
  maxWidth?: number;
  position?: `${'top' | 'bottom'} ${'left' | 'center' | 'right'}`;
  /** Distance from the child, in points. */
  offsetY?: number;
  /** Moves the tooltip if it would leave the page. */
  keepTooltipInside?: boolean;
}

/** Phones have no mouse, so they show no tooltips. */
export const Tooltip = ({ children }: TooltipProps) => children;
