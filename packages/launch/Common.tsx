import { useEffect, useEffectEvent } from 'react';

import type { LaunchProps } from '~/app/LaunchProps';
import { AuthService } from '~/auth/AuthService';
import { shortCommitHash } from '~/kit/appVersion';
import { logError, testCrash } from '~/kit/crashReporter';
import type { ModuleCommand } from '~/kit/ModuleCommand';

import { clearCache, initEnvironment } from './environment';
import { runAppLaunchTasks } from './launchTasks';

/** The shell hands over a token that it got, or takes one back. */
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

/** The shell reports what went wrong on its side, or tries the reporting itself. */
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

/** Does what the shell needs done in the background: one command for each start. Shows nothing. */
export function Common(props: LaunchProps) {
  const run = useEffectEvent(() => {
    const command = props.moduleCommand ?? {};
    if (Object.hasOwn(commands, command.name ?? '')) void commands[command.name!](command, props);
  });
  useEffect(() => run(), []);
  return null;
}
