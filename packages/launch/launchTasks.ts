/*
 * Runs the work of an app launch strictly in order: first the analytics headers, then the media
 * progress, and finally the choice of a prompt. A prompt of the server takes precedence over the
 * shell's question about notifications.
 */
import type { LaunchProps } from '~/app/LaunchProps';
import { GetAppHeaders } from '~/kit/appHeaders';
import { tellShell } from '~/kit/askShell';
import { CALLOUT_KEY } from '~/kit/constants';
import { getStoredItem } from '~/kit/storage';
import { within } from '~/kit/utilities/within';
import { LaunchTrackMediaProgress } from '~/mediaProgress/LaunchTrackMediaProgress';
import { AnalyticsService } from '~/service/AnalyticsService';

import { dispatchFeedBasedPrompts, patienceMs } from './prompts';

/** Shows at most one prompt, and none before the callout of the account menu was dismissed. */
async function dispatchPrompts({ appKey, screenshotAppKey }: LaunchProps) {
  if (screenshotAppKey || !(await getStoredItem(CALLOUT_KEY.ACCOUNT_MENU_BUTTON))) return;
  if (await dispatchFeedBasedPrompts(appKey)) return;
  tellShell(shell => shell.dispatchPushNotificationPromptIfNeeded());
}

export async function runAppLaunchTasks(props: LaunchProps) {
  const appKey = props.appKey ?? (props.moduleCommand?.appKey as string | undefined);
  AnalyticsService.setAnalyticsHeaderOverrides(await GetAppHeaders(appKey));
  // The limit of 5 seconds keeps a service that doesn't answer from holding back a required
  // update.
  await within(patienceMs, LaunchTrackMediaProgress(appKey));
  await dispatchPrompts(props);
}
