import { createRoot } from 'react-dom/client';
import { AppRegistry, NativeModules } from 'react-native';

import { host } from '../address';
import { loadKeld } from '../keld';
import { openRoot } from '../native/actions';
import { runInBackground } from '../native/background';
import { answers, bridge, calls, clearCalls, tellBench } from '../native/bridge';
import { theme } from '../native/device';
import { emit, listen } from '../native/events';
import { restoreScreens } from '../native/restoreScreens';
import { completeRegistry, runTask } from '../native/roots';
import { startApp } from '../native/tabs';
import { Phone } from './Phone';

/** What tests and a browser's console can do with the phone. */
const shell = {
  /** Opens a registered root on top of the current screen. "Common" has no screen. */
  start: (root: string, props: Record<string, unknown> = {}) =>
    root === 'Common' ? runInBackground(props) : openRoot(root, props),
  /** Closes all screens and starts the app again. */
  restart: startApp,
  /** Runs a registered background task. */
  runTask,
  emit,
  listen,
  /** Everything that Keld asked the shell. */
  calls,
  clearCalls,
  /** Answers to give in place of the shell's own, by the operation's name. */
  answers,
  bridge,
  registry: AppRegistry,
};

export type Shell = typeof shell;

declare global {
  interface Window {
    shell?: Shell;
  }
}

/**
 * Puts the bridge in place, loads Keld, and shows it, as the native app does when it starts. Until
 * then nothing of Keld may run, for it looks for the bridge once: the shell takes only types from it.
 */
export async function startPhone() {
  const { dataset } = document.documentElement;
  dataset.phone = host;
  dataset.theme = theme;
  NativeModules.PlatformBridge = bridge;
  window.shell = shell;
  completeRegistry();
  await loadKeld();

  runInBackground({ moduleCommand: { name: 'emit_env_data' } });
  if (!restoreScreens()) startApp();
  createRoot(document.getElementById('root')!).render(<Phone />);
  tellBench();
}
