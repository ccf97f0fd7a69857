import { useEffect, useEffectEvent } from 'react';

import type { LaunchProps } from '~/app/LaunchProps';
import { AuthService } from '~/auth/AuthService';
import { shortCommitHash } from '~/kit/appVersion';
import { logError, testCrash } from '~/kit/crashReporter';
import type { ModuleCommand } from '~/kit/ModuleCommand';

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

/** Logs an error of the shell, or causes a crash to test the crash reporting. */
function reportCrash({ appKey, error, crash }: ModuleCommand) {
  if (appKey && error) logError(new Error(`${appKey}: ${error} (${shortCommitHash})`));
  else if (crash) testCrash();
}

const commands: Record<string, (command: ModuleCommand, props: LaunchProps) => unknown> = {
  app_launch: (_, props) => runAppLaunchTasks(props),
  logout: () => AuthService.logout(),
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
