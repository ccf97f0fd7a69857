import { CALLOUT_KEY } from '~/kit/constants';
import { GetAppHeaders } from '~/kit/appHeaders';
import { tellShell } from '~/kit/askShell';
import type { ModuleCommand } from '~/kit/ModuleCommand';
import { getStoredItem } from '~/kit/storage';
import { AnalyticsService } from '~/service/AnalyticsService';

import { dispatchFeedBasedPrompts } from './prompts';

export interface LaunchProps {
  appKey?: string;
  /** While pictures are taken for the app stores, nothing may come up. */
  screenshotAppKey?: string;
  moduleCommand?: ModuleCommand;
}

/** At most one prompt a launch, and none before people have found their account menu. */
async function dispatchPrompts({ appKey, screenshotAppKey }: LaunchProps) {
  if (screenshotAppKey || !(await getStoredItem(CALLOUT_KEY.ACCOUNT_MENU_BUTTON))) return;
  if (await dispatchFeedBasedPrompts(appKey)) return;
  tellShell(shell => shell.dispatchPushNotificationPromptIfNeeded());
}

export async function runAppLaunchTasks(props: LaunchProps) {
  const appKey = props.appKey ?? (props.moduleCommand?.appKey as string | undefined);
  AnalyticsService.setAnalyticsHeaderOverrides(await GetAppHeaders(appKey));
  await dispatchPrompts(props);
}
