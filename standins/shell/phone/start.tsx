import { createRoot } from 'react-dom/client';
import { AppRegistry, NativeModules } from 'react-native';

import { host, onlyRoot } from '../address';
import { openRoot } from '../native/actions';
import { runInBackground } from '../native/background';
import { answers, bridge, calls, clearCalls } from '../native/bridge';
import { calendar } from '../native/calendar';
import { camera, QrCamera } from '../native/camera';
import { androidAuto, androidAutoBridge } from '../native/car/androidAuto';
import { carPlay, carPlayKit } from '../native/car/carPlay';
import { casting } from '../native/casting';
import { contacts } from '../native/contacts';
import { getBars } from '../native/content';
import { isIos, theme } from '../native/device';
import { emit, listen } from '../native/events';
import { countLaunch } from '../native/launches';
import { nowPlayingDetails } from '../native/player';
import { printer, systemPrinting } from '../native/printers';
import { restoreScreens } from '../native/restoreScreens';
import { completeRegistry, runTask } from '../native/roots';
import { getFrontRoot } from '../native/screens';
import { replaceRoot } from '../native/screens';
import { startApp } from '../native/tabs';
import { getScreenOrientation, simulateScreenOrientation, turn } from '../native/turning';
import { webView } from '../native/webView';
import { notifyWorkbench } from '../native/workbench';
import { Phone } from './Phone';

/** The API of the phone for tests and the browser console. */
const shell = {
  /** Opens a registered root on top of the current screen. "Common" has no screen. */
  start: (root: string, props: Record<string, unknown> = {}) =>
    root === 'Common' ? runInBackground(props) : openRoot(root, props),
  /** Closes all screens and starts the app again. */
  restart: startApp,
  /** Runs a registered background task. */
  runTask,
  /** Turns the phone to "portrait" or "landscape"; by default to the other one. */
  turn,
  getScreenOrientation,
  getFrontRoot,
  emit,
  listen,
  /** All calls of the bridge, oldest first. */
  calls,
  clearCalls,
  /** Results that replace those of the shell, by the name of the operation. */
  answers,
  bridge,
  webView,
  /** The car beside the phone. */
  car: isIos ? carPlay : androidAuto,
  camera,
  /** The label printer beside the phone. */
  printer,
  nowPlaying: nowPlayingDetails,
  registry: AppRegistry,
};

export type Shell = typeof shell;

declare global {
  interface Window {
    shell?: Shell;
  }
}

/**
 * Installs the bridge, then loads and shows Keld, like the native app at its start. Keld looks for the
 * bridge only once, so the files of the shell must not import more than types from it.
 */
export async function startPhone() {
  const { dataset } = document.documentElement;
  dataset.phone = host;
  dataset.theme = theme;
  NativeModules.PlatformBridge = bridge;
  NativeModules.Casting = casting;
  if (isIos) NativeModules.CarPlayKit = carPlayKit;
  else NativeModules.AndroidAutoBridge = androidAutoBridge;
  NativeModules.Calendar = calendar;
  NativeModules.Contacts = contacts;
  NativeModules.QrCamera = QrCamera;
  NativeModules.SystemPrinting = systemPrinting;
  window.shell = shell;
  simulateScreenOrientation();
  countLaunch();
  completeRegistry((id, root) => replaceRoot(id, { root, ...getBars(root) }));
  await import('../keld');

  runInBackground({ moduleCommand: { name: 'emit_env_data' } });
  if (!onlyRoot) {
    runInBackground({ moduleCommand: { name: 'app_launch' } });
    if (isIos) runInBackground({}, 'CarPlay');
  }
  if (!restoreScreens()) startApp();
  createRoot(document.getElementById('root')!).render(<Phone />);
  notifyWorkbench();
}
