import { Component, type ReactNode } from 'react';

import { logError } from '~/kit/crashReporter';

interface Props {
  /** Shown instead of a message that can't be rendered. */
  fallback?: ReactNode;
  children: ReactNode;
}

/**
 * The data of a message comes from the sender's device and can have any form. If it can't be rendered,
 * the rest of the conversation still works.
 */
export class MessageBoundary extends Component<Props, { hasFailed: boolean }> {
  state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: Error) {
    logError(error, { tags: { label: 'message' } });
  }

  render() {
    const { fallback, children } = this.props;
    return this.state.hasFailed ? fallback : children;
  }
}
