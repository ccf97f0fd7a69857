import '~/kit/phoneRuntime';

import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

// nearly every root needs it, so browsers load it with the scripts of all roots
import '~/app/ApplicationContext';
import { init as startCrashReporting } from '~/kit/crashReporter';
import '~/kit/featureFlags/client';
import '~/kit/i18n';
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

/** `browser.ts` hands it to web pages. */
export { AppRegistry };
