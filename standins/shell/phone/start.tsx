import { createRoot } from 'react-dom/client';
import { AppRegistry, NativeModules } from 'react-native';

import { openRoot } from '../actions';
import { host, onlyRoot, onlyRootProps } from '../address';
import { launchProps } from '../app';
import { answers, bridge, calls, tellBench } from '../bridge';
import { theme } from '../device';
import { emit } from '../events';
import { completeRegistry, runTask } from '../roots';
import { type Content, showTab } from '../screens';
import { restart } from '../tabs';
import { Phone } from './Phone';

const shell = {
  /** Opens a registered root on top of what is shown. */
  start: (root: string, props: Record<string, unknown> = {}) => openRoot(root, props),
  /** What Keld calls, to be tried by hand. */
  bridge,
  runTask,
  emit,
  calls,
  clear() {
    calls.length = 0;
    tellBench();
  },
  answers,
  /** The names under which roots are registered. */
  roots: AppRegistry.getAppKeys,
};

export type Shell = typeof shell;

declare global {
  interface Window {
    shell?: Shell;
  }
}

/** Puts the bridge in place, loads Keld, and shows it, as the native app does when it starts. */
export async function startPhone() {
  const { dataset } = document.documentElement;
  dataset.phone = host;
  dataset.theme = theme;
  NativeModules.PlatformBridge = bridge;
  window.shell = shell;
  completeRegistry();
  await import('../../../index');

  if (onlyRoot)
    showTab(onlyRoot, { title: onlyRoot, content: onlyContent(onlyRoot), hasTopBar: false });
  else restart();
  createRoot(document.getElementById('root')!).render(<Phone />);
  tellBench();
}

function onlyContent(root: string): Content {
  try {
    return { root, props: { ...launchProps(), ...JSON.parse(onlyRootProps) } };
  } catch (error) {
    return {
      note: `The address gives “props” that are no JSON. ${error}`,
      details: { props: onlyRootProps },
    };
  }
}
