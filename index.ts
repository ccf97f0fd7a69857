/*
 * Registers the roots of the app with React Native's `AppRegistry`, under the names by which the
 * shell or a web page starts them. The imports without names run for their side effects, in the
 * order written, so `phoneRuntime` comes before React Native and the rest. After them, the loop
 * pairs each loader in `roots` with a wrapper. The code of a root is requested when that root
 * starts, not while this module runs.
 */
import '~/kit/phoneRuntime';

import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

import '~/account/registerBlock';
import '~/preCheck/registerBlock';
import '~/app/ApplicationContext';
import './commonModules';
import { init as startCrashReporting } from '~/kit/crashReporter';
import '~/kit/featureFlags/client';
import { hostPlatform } from '~/kit/host';
import '~/kit/i18n';
import { loadWhenStarted } from '~/kit/loadWhenStarted';
import { inRootWrapper } from '~/kit/RootWrapper';
import { setupDebug } from '~/kit/setupDebug';

setupDebug();

/**
 * All roots, by the names that the shell uses. A root loads when it starts for the first time: from
 * the bundle on phones, from the server in browsers.
 */
const roots: Record<string, () => Promise<ComponentType<any>>> = {
  Auth: async () => (await import('~/nativeShell/Auth')).Auth,
  Account: async () => (await import('~/account/Account')).Account,
  Blocks: async () => (await import('~/dev/blocks/BlocksScreen')).default,
  BlockPageEditor: async () => (await import('~/dev/blocks/EditorScreen')).default,
  Dev: async () => (await import('~/dev/Dev')).Dev,
  Gallery: async () => (await import('~/dev/gallery/Gallery')).Gallery,
  ModuleCommandGallery: async () =>
    (await import('~/dev/ModuleCommandGallery')).ModuleCommandGallery,
  AccountMenu: async () => (await import('~/account/AccountMenu')).AccountMenu,
  Bible: async () => (await import('~/bible/Bible')).Bible,
  BlockPage: async () => (await import('~/blocks/page/BlockPageApp')).BlockPageApp,
  Chat: async () => (await import('~/chat/Chat')).Chat,
  Common: async () => (await import('~/launch/Common')).Common,
  Events: async () => (await import('~/events/Events')).Events,
  Groups: async () => (await import('~/search/Groups')).GroupsApp,
  Household: async () => (await import('~/account/Household')).Household,
  NativeHeader: async () => (await import('~/nativeHeader/NativeHeader')).NativeHeader,
  PlayerOverlay: async () => (await import('~/playerOverlay/PlayerOverlay')).PlayerOverlay,
  Schedule: async () => (await import('~/schedule/Schedule')).Schedule,
  Search: async () => (await import('~/search/Search')).Search,
  List: async () => (await import('~/mediaLists/List')).List,
  NativeShell: async () => (await import('~/nativeShell/NativeShell')).NativeShell,
  DynamicMedia: async () => (await import('~/mediaTab/DynamicMedia')).DynamicMedia,
  CheckInKiosk: async () => (await import('~/kiosk/CheckInKiosk')).CheckInKiosk,
  ...(hostPlatform === 'ios' && {
    // Elsewhere the condition is `false`, and spreading `false` adds no key, so `CarPlay` is then
    // not registered at all.
    CarPlay: async () => (await import('~/cars/carPlay/CarPlay')).CarPlay,
  }),
};

/** The roots that don't fill a screen. */
const sizes: Record<string, 'part' | 'nothing'> = {
  Common: 'nothing',
  NativeHeader: 'part',
  PlayerOverlay: 'part',
  CarPlay: 'nothing',
};

// `wrapped` is made once for each root, outside the callback, so that a root started twice gets
// the same component. `sizes[name]` is `undefined` for a root that fills the screen, such as
// `Bible`, and "part" for `PlayerOverlay`.
for (const [name, load] of Object.entries(roots)) {
  const { StartedRoot, begin } = loadWhenStarted(load);
  const wrapped = inRootWrapper(StartedRoot, sizes[name]);
  AppRegistry.registerComponent(name, () => {
    // Runs when the root is started, so loading begins before the first render instead of during
    // it.
    begin().catch(() => {}); // the root throws the same error when it renders
    return wrapped;
  });
}

// Android can run these tasks without a screen. React Native takes a task as finished when its
// promise settles, so both await their work, and both import their code only when they run.
if (hostPlatform === 'android') {
  AppRegistry.registerHeadlessTask('AndroidMediaBrowser', () => async command => {
    const { AndroidMediaBrowserTask } = await import('~/cars/androidAuto/AndroidMediaBrowserTask');
    await AndroidMediaBrowserTask(command);
  });
  AppRegistry.registerHeadlessTask('TrackMediaProgress', () => async report => {
    const { TrackMediaProgress } = await import('~/mediaProgress/TrackMediaProgress');
    await TrackMediaProgress(report);
  });
}

startCrashReporting('mobile');

/** For `browser.ts`, which passes it to web pages. */
export { AppRegistry };
