import type { ReactNode } from 'react';

import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { PresentationStyle } from '~/kit/ShellAction';

export interface PresentationWrapperProps {
  presentationStyle?: PresentationStyle;
  onDismiss?(): void;
  children?: ReactNode;
}

const { StartedRoot: PageCard } = loadWhenStarted(
  async () => (await import('./PageCard')).PageCard,
);

/** Shows a page with the presentation style "kitModal" in a card. The shell doesn't add one. */
export const PresentationWrapper = ({
  presentationStyle,
  onDismiss,
  children,
}: PresentationWrapperProps) =>
  presentationStyle === PresentationStyle.KitModal ? (
    <PageCard onDismiss={onDismiss}>{children}</PageCard>
  ) : (
    children
  );
