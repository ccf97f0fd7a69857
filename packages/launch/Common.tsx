import { useEffect, useEffectEvent } from 'react';

import type { LaunchProps } from '~/app/LaunchProps';
import { AuthService } from '~/auth/AuthService';
import { shortCommitHash } from '~/kit/appVersion';
import { logError, testCrash } from '~/kit/crashReporter';
import { loadScripts } from '~/kit/loadScripts';
import type { ModuleCommand } from '~/kit/ModuleCommand';
import { getStoredItem } from '~/kit/storage';

import { clearCache, initEnvironment } from './environment';
import { runAppLaunchTasks } from './launchTasks';

/** Stores a token that the shell sends. Without a value it removes the stored one. */
function setToken({ resource, authProviderId, value }: ModuleCommand) {
  const token = value as string | undefined;
  if (resource === 'access_token' && authProviderId) {
    AuthService.setAccessToken(authProviderId as string, token);
    AuthService.notifyAuthorizationChanged();
  } else if (resource === 'tov_token') {
    AuthService.refreshToken = token;
    AuthService.sendRefreshTokenToNative();
  }
}

/** Also ends the push notifications of the chat, whose scripts are only loaded if it was used. */
async function logOut() {
  if (!(await getStoredItem('@userId'))) return AuthService.logout();
  try {
    const { signOutSilently } = await loadScripts(() => import('~/chat/signOutSilently'));
    await signOutSilently();
  } catch {
    await AuthService.logout(); // the scripts can't be loaded
  }
}

/** Logs an error of the shell, or causes a crash to test the crash reporting. */
function reportCrash({ appKey, error, crash }: ModuleCommand) {
  if (appKey && error) logError(new Error(`${appKey}: ${error} (${shortCommitHash})`));
  else if (crash) testCrash();
}

const commands: Record<string, (command: ModuleCommand, props: LaunchProps) => unknown> = {
  app_launch: (_, props) => runAppLaunchTasks(props),
  logout: logOut,
  emit_env_data: initEnvironment,
  set_token: setToken,
  sentry: reportCrash,
  clear_cache: clearCache,
};

/** Runs one command of the shell in the background, when it mounts. Renders nothing. */
export function Common(props: LaunchProps) {
  const run = useEffectEvent(() => {
    const command = props.moduleCommand ?? {};
    if (Object.hasOwn(commands, command.name ?? '')) void commands[command.name!](command, props);
  });
  useEffect(() => run(), []);
  return null;
}
