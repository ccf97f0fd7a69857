import { Component, type ReactNode, Suspense } from 'react';

import { logError } from '~/kit/crashReporter';

import type { BlockData } from './BlockData';

interface Props {
  block: BlockData;
  children: ReactNode;
}

interface State {
  block?: BlockData;
  hasFailed: boolean;
}

/**
 * Lets a block load or fail alone. Nobody vouches for what a server puts into it, and a block that
 * can't be drawn must not take the page with it.
 */
export class BlockBoundary extends Component<Props, State> {
  state: State = { hasFailed: false };

  /** The next version of a block may be sound. */
  static getDerivedStateFromProps({ block }: Props, state: State) {
    return block === state.block ? null : { block, hasFailed: false };
  }

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: Error) {
    logError(error, { tags: { label: `${this.props.block.type} block` } });
  }

  render() {
    return this.state.hasFailed ? null : <Suspense>{this.props.children}</Suspense>;
  }
}
