import { Component, type ReactNode } from 'react';

import { logError } from '../crashReporter';

interface Props {
  item: unknown;
  /** The kind of item, for the crash report. */
  label: string;
  /** Shown instead of an item that can't be rendered. */
  fallback?: ReactNode;
  children: ReactNode;
}

interface State {
  item?: unknown;
  hasFailed: boolean;
}

/**
 * Lets each item of a page or list fail by itself. If an item can't render the data from a service or
 * from another user, the rest still works.
 */
export class ItemBoundary extends Component<Props, State> {
  state: State = { hasFailed: false };

  /** After an error, renders the item again when it gets new data. */
  static getDerivedStateFromProps({ item }: Props, state: State) {
    return item === state.item ? null : { item, hasFailed: false };
  }

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: Error) {
    logError(error, { tags: { label: this.props.label } });
  }

  render() {
    const { fallback, children } = this.props;
    return this.state.hasFailed ? fallback : children;
  }
}
