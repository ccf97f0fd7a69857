// what browsers have and phones lack (URL, structuredClone), and parts of the app that load when used
import 'expo';

import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

import { init as startCrashReporting } from '~/kit/crashReporter';
import '~/kit/featureFlags/client';
import '~/kit/i18n';
import { hostPlatform } from '~/kit/host';
import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { inRootWrapper } from '~/kit/RootWrapper';
import { setupDebug } from '~/kit/setupDebug';

setupDebug();

/**
 * The roots by the names under which the shell starts them, which is when they load: phones have
 * them all in their bundle, and browsers fetch what they show. The notes keep the places of those to
 * come.
 */
const roots: Record<string, () => Promise<ComponentType<any>>> = {
  Auth: async () => (await import('~/nativeShell/Auth')).Auth,
  // Account
  Blocks: async () => (await import('~/dev/blocks/BlocksScreen')).default,
  BlockPageEditor: async () => (await import('~/dev/blocks/EditorScreen')).default,
  Dev: async () => (await import('~/dev/Dev')).Dev,
  Gallery: async () => (await import('~/dev/gallery/Gallery')).Gallery,
  // ModuleCommandGallery, AccountMenu, Bible
  BlockPage: async () => (await import('~/blocks/page/BlockPageApp')).BlockPageApp,
  // Chat
  Common: async () => (await import('~/launch/Common')).Common,
  // Events, Groups, Household, NativeHeader, PlayerOverlay, Schedule, Search, List
  NativeShell: async () => (await import('~/nativeShell/NativeShell')).NativeShell,
  // DynamicMedia, CheckInKiosk
};

/** Roots that fill no screen, and so have no room for messages. */
const strips = ['Common', 'NativeHeader', 'PlayerOverlay'];

for (const [name, load] of Object.entries(roots)) {
  const { StartedRoot, begin } = loadWhenStarted(load);
  const wrapped = inRootWrapper(StartedRoot, !strips.includes(name));
  AppRegistry.registerComponent(name, () => {
    begin().catch(() => {}); // the root itself reports it
    return wrapped;
  });
}

// On iOS follows the root CarPlay; on Android the background tasks AndroidMediaBrowser and
// TrackMediaProgress.

startCrashReporting('mobile');

// `keld.js` calls this to render a root in a web page
if (hostPlatform === 'web') Object.assign(globalThis, { loadKeldRoots: async () => AppRegistry });
