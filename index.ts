// what browsers have and phones lack (URL, structuredClone), and parts of the app that load when used
import 'expo';

import type { ComponentType } from 'react';
import { AppRegistry } from 'react-native';

import { Common } from '~/Common/Common';
import { Auth } from '~/auth/Auth';
import { AuthRedirect } from '~/auth/AuthRedirect';
import { BlockPageApp } from '~/blocks/page/BlockPageApp';
import { BlockPageEditor, Blocks } from '~/dev/blocks/roots';
import { Dev } from '~/dev/Dev';
import { Gallery } from '~/dev/gallery/Gallery';
import { init as startCrashReporting } from '~/kit/crashReporter';
import '~/kit/featureFlags/client';
import '~/kit/i18n';
import { inRootWrapper } from '~/kit/RootWrapper';
import { setupDebug } from '~/kit/setupDebug';
import { NativeShell } from '~/nativeShell/NativeShell';

setupDebug();

/** The roots by the names under which the shell starts them. The notes keep the places of those to come. */
const roots: Record<string, ComponentType<any>> = {
  Auth,
  // Account
  Blocks,
  BlockPageEditor,
  Dev,
  Gallery,
  // ModuleCommandGallery, AccountMenu, Bible
  BlockPage: BlockPageApp,
  // Chat
  Common,
  // Events, Groups, Household, NativeHeader, PlayerOverlay, Schedule, Search, List
  NativeShell,
  // DynamicMedia, CheckInKiosk
  AuthRedirect,
};

/** Roots that fill no screen, and so have no room for messages. */
const strips = ['Common', 'NativeHeader', 'PlayerOverlay'];

for (const [name, root] of Object.entries(roots)) {
  const wrapped = inRootWrapper(root, !strips.includes(name));
  AppRegistry.registerComponent(name, () => wrapped);
}

// On iOS follows the root CarPlay; on Android the background tasks AndroidMediaBrowser and
// TrackMediaProgress.

startCrashReporting('mobile');
