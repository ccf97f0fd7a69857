import type { Root } from 'react-dom/client';
import { AppRegistry } from 'react-native';

type BackgroundTask = (data: unknown) => Promise<void>;

interface LaunchParameters {
  rootTag: Element;
  initialProps?: Record<string, unknown>;
}

const running = new WeakMap<Element, Root>();
const tasks = new Map<string, () => BackgroundTask>();

/**
 * Adds what `AppRegistry` lacks in browsers: background tasks, the prop `rootTag`, and replacing a
 * running root with another one. `onStart` gets the id of the view in which a root starts.
 */
export function completeRegistry(onStart?: (id: string, root: string) => void) {
  const run = AppRegistry.runApplication as unknown as (
    name: string,
    parameters: LaunchParameters,
  ) => Root;

  Object.assign(AppRegistry, {
    runApplication(name: string, { rootTag: view, initialProps }: LaunchParameters) {
      endRoot(view);
      // the id belongs to the view, so a root that replaces another one gets the same events
      const props = { ...initialProps, rootTag: view, componentId: view.id };
      running.set(view, run.call(AppRegistry, name, { rootTag: view, initialProps: props }));
      onStart?.(view.id, name);
    },
    registerHeadlessTask(name: string, getTask: () => BackgroundTask) {
      tasks.set(name, getTask);
    },
  });
}

export function endRoot(view: Element) {
  running.get(view)?.unmount();
  running.delete(view);
}

export const isRegistered = (root: string) => AppRegistry.getAppKeys().includes(root);

export function runTask(name: string, data: unknown) {
  const getTask = tasks.get(name);
  if (!getTask) throw new Error(`No background task is registered as “${name}”.`);
  return getTask()(data);
}
