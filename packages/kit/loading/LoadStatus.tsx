import { KitErrorView } from '../buttons/KitErrorView';
import { KitLoader } from '../loader/KitLoader';
import type { Load } from './useShownLoad';

/** The error code to show when no response came. */
const gatewayTimeout = 504;

/**
 * Shows how a load is doing while a screen has no data yet: a loader, or an error with a button to
 * retry. Renders nothing once there are data.
 */
export function LoadStatus({ load }: { load: Load<unknown> }) {
  if (load.status === 'ready') return null;
  if (load.status === 'loading' || load.isLoading) return <KitLoader />;
  return <KitErrorView errorCode={load.failure.status || gatewayTimeout} onRetry={load.reload} />;
}
