/*
 * Asks the app's setup for the address of the notes service, then has the shell open its editor
 * there with a template that identifies the media item.
 */
import { GetAppHeaders } from '~/kit/appHeaders';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { logError } from '~/kit/crashReporter';
import { dispatch } from '~/kit/dispatch';
import { base64EncodeURLSafe } from '~/kit/utilities/links';
import { excludedStatusCodes } from '~/service/excludedStatusCodes';
import { FeedsService } from '~/service/FeedsService';

import type { MediaItem } from '../mediaRecords';

/** Opens the shell's editor with the user's notes on a media item. */
export async function openNotes({ id, app_key }: MediaItem, appKey: string) {
  const headers = await GetAppHeaders(appKey);
  const { body, status, message } = await FeedsService.getSetup({ appKey, headers });
  // Without an address nothing opens. This is logged unless the status is one of the excluded
  // ones.
  if (!body?.constants?.notes_url) {
    if (!excludedStatusCodes.includes(status))
      logError(new Error(message ?? 'no address of notes'));
    return;
  }
  const reference = base64EncodeURLSafe(JSON.stringify({ type: 'media-item', uuid: id }));
  // Removes the padding of base64 from the path. With an id of 36 characters, the JSON has 67
  // bytes, which encode to 92 characters with two `=` at the end, so 90 remain.
  const template = reference.replace(/=+$/, '');
  // The path contains the item's own `app_key`, while the setup above was requested for the app
  // that is running.
  void dispatch({
    handler: 'note',
    url: `${body.constants.notes_url}/${app_key}/notes/templates/media/${template}`,
    authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
  });
}
