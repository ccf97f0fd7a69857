import { KitErrorView } from '../buttons/KitErrorView';
import { GATEWAY_TIMEOUT } from '../constants';
import { KitLoader } from '../loader/KitLoader';
import { useRetryPress } from './useRetryPress';
import type { Load } from './useShownLoad';

/**
 * Shows how a load is doing while a screen has no data yet: a loader, or an error with a button to
 * retry. Renders nothing once there are data.
 */
export function LoadStatus({ load }: { load: Load<unknown> }) {
  const { isRetrying, retry } = useRetryPress(load);
  if (load.status === 'ready') return null;
  if (load.status === 'loading' || isRetrying) return <KitLoader />;
  return <KitErrorView errorCode={load.failure.status || GATEWAY_TIMEOUT} onRetry={retry} />;
}
