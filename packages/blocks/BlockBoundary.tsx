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
 * Lets each block load and fail by itself. If a block can't render the data from the server, the
 * rest of the page still works.
 */
export class BlockBoundary extends Component<Props, State> {
  state: State = { hasFailed: false };

  /** After an error, renders the block again when it gets new data. */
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
