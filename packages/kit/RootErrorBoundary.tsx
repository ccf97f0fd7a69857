import { Component, type ErrorInfo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitErrorView } from './buttons/KitErrorView';
import { logError } from './crashReporter';
import { KitLoader } from './loader/KitLoader';
import { loadAgainAfterCrash, suspectLoads } from './loading/afterCrash';
import { OnWhite } from './OnWhite';
import { KitColors } from './tokens';

/** The status of a server that has failed. People may tell it to the church. */
const errorCode = 500;

interface RootErrorBoundaryProps {
  /** False for a root that is too small for an error message. */
  hasMessages: boolean;
  /** Called before the children render again, for example to open another page. */
  onRetry?(): void;
  children: ReactNode;
}

interface State {
  hasFailed: boolean;
  isRetrying: boolean;
}

/** Shows an error with a button to retry when a root can't render, or can't load its scripts. */
export class RootErrorBoundary extends Component<RootErrorBoundaryProps, State> {
  state: State = { hasFailed: false, isRetrying: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  componentDidCatch(error: Error, { componentStack }: ErrorInfo) {
    logError(error, { tags: { label: 'root' }, extra: { componentStack } });
    suspectLoads();
  }

  retry = async () => {
    this.setState({ isRetrying: true });
    await loadAgainAfterCrash();
    this.props.onRetry?.();
    this.setState({ hasFailed: false, isRetrying: false });
  };

  render() {
    const { hasMessages, children } = this.props;
    if (!this.state.hasFailed) return children;
    if (!hasMessages) return null;
    return (
      <OnWhite>
        <View style={styles.page}>
          {this.state.isRetrying ? (
            <KitLoader />
          ) : (
            <KitErrorView errorCode={errorCode} onRetry={this.retry} />
          )}
        </View>
      </OnWhite>
    );
  }
}

const styles = StyleSheet.create({
  /** The shell's own background may be dark. */
  page: { flex: 1, justifyContent: 'center', backgroundColor: KitColors.N0 },
});
