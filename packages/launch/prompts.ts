import { loadUserToken } from '~/auth/loadUserToken';
import { logError } from '~/kit/crashReporter';
import type { ModuleCommand } from '~/kit/ModuleCommand';
import { dispatchAction } from '~/kit/NativeHelpers';
import { EActionHandlers, PresentationStyle } from '~/kit/ShellAction';
import { getStoredItem } from '~/kit/storage';
import type { StoredKey } from '~/kit/storage/storedKeys';
import { within } from '~/kit/utilities/within';
import type { ServiceResponse } from '~/service/BaseService';
import { excludedStatusCodes } from '~/service/excludedStatusCodes';
import { FeedsService } from '~/service/FeedsService';
import { readAsGuest } from '~/service/readAsGuest';

/** Prompts that the server chooses at launch: to update the app, or to add a phone number. */

/** How long a prompt, such as a required update, waits for a service that it can do without. */
export const patienceMs = 5000;

interface SetupConstants {
  prompts_url?: string;
  app_store_url?: string;
  login_with_phone_supported_countries_url?: string;
}

interface Prompt {
  name?: string;
  metadata?: { hard_prompt?: boolean; update_phone_url?: string; verify_code_url?: string };
}

/** Headers with the last time of each prompt, so that the server can decide when to repeat it. */
const lastShown: Record<string, StoredKey> = {
  'tov-last-app-update-prompt-date': 'last_app_update_prompt_date',
  'tov-last-app-update-prompt-version': 'last_app_update_prompt_version',
  'tov-last-add-phone-prompt-date': 'last_add_phone_prompt_date',
};

export async function buildTovLastHeaders() {
  const headers: Record<string, string> = {};
  for (const [header, key] of Object.entries(lastShown)) {
    const value = await getStoredItem(key);
    if (value) headers[header] = value;
  }
  return headers;
}

async function readBody<Body>(request: Promise<ServiceResponse<Body>>) {
  const { ok, status, body, message } = await request;
  if (ok === false && !excludedStatusCodes.includes(status)) logError(new Error(message));
  return body;
}

/** Asks the shell to open a prompt over the current screen. Returns false if that fails. */
function openPrompt(moduleCommand: ModuleCommand) {
  const { NativeShell: handler } = EActionHandlers;
  try {
    dispatchAction({ handler, presentationStyle: PresentationStyle.KitModal, moduleCommand });
    return true;
  } catch {
    return false;
  }
}

/** Lets people look around in the app before we ask for their phone number. */
const addPhoneDelayMs = 5000;

function showPrompt({ name, metadata = {} }: Prompt, setup: SetupConstants) {
  if (name === 'app_update' && setup.app_store_url) {
    return openPrompt({
      name: 'appUpdatePrompt',
      appStoreUrl: setup.app_store_url,
      hardPrompt: metadata.hard_prompt,
    });
  }
  if (name === 'add_phone' && metadata.update_phone_url) {
    const command = {
      name: 'addPhonePrompt',
      updatePhoneUrl: metadata.update_phone_url,
      verifyCodeUrl: metadata.verify_code_url,
      supportedCountriesUrl: setup.login_with_phone_supported_countries_url,
    };
    setTimeout(openPrompt, addPhoneDelayMs, command);
    return true;
  }
  return false;
}

/** Loads the server's prompt and lets the shell show it. Resolves with whether there was one. */
export async function dispatchFeedBasedPrompts(appKey?: string) {
  if (!appKey) return false;
  try {
    const token = await within(patienceMs, loadUserToken(appKey));
    const headers = { 'tov-active-appkey': appKey };
    const setup = await readBody(FeedsService.getSetup({ appKey, token, headers }));
    const constants: SetupConstants = setup?.constants ?? {};
    const { prompts_url: url } = constants;
    if (!url) return false;
    Object.assign(headers, await buildTovLastHeaders());
    const response = await readBody(readAsGuest({ url, token, headers, skipTimestamp: true }));
    const [prompt]: Prompt[] = response?.prompts ?? [];
    return Boolean(prompt) && showPrompt(prompt, constants);
  } catch (error) {
    logError(error);
    return false;
  }
}
