/*
 * Sends the two writes of the phone prompt: `requestCode` saves the number, which makes the
 * service send a code, and `checkCode` confirms that code. Both go through `write`, which compares
 * the URL with the target providers before it fetches the user's token. They resolve with
 * undefined on success and with a `ServiceError` otherwise.
 */
import { useAuthProvidersFromContext } from '~/auth/AuthContext';
import { useUserToken } from '~/auth/useUserToken';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import type { EnteredPhone } from '~/kit/forms/PhoneForm';
import { stripNonWordCharacters } from '~/kit/forms/stripNonWordCharacters';
import { useShellContext } from '~/kit/ShellContext';
import { handleHttpErrorResponse, type ServiceError } from '~/kit/utilities/failures';
import BaseService from '~/service/BaseService';
import { isSaved, type ServiceResponse } from '~/service/ServiceResponse';
import { isUrlAuthorizedForProviders } from '~/service/tokenHosts';

export interface AddPhoneUrls {
  /** Accepts a new phone number and sends a code to it. */
  updatePhoneUrl?: string;
  /**
   * Receives the code along with the number it belongs to.
   */
  verifyCodeUrl?: string;
}

/**
 * Both requests use this shape, so the number being confirmed has the same form as the one that
 * was saved.
 */
const toRecord = ({ phoneNumber, callingCode, regionCode }: EnteredPhone) => ({
  significant: stripNonWordCharacters(phoneNumber),
  country: { region_code: regionCode, calling_code: callingCode },
});

/** Adds a phone number to the signed-in user. Both functions resolve with an error if they fail. */
export function useAddPhone({ updatePhoneUrl, verifyCodeUrl }: AddPhoneUrls) {
  const { app, user } = useShellContext();
  const getToken = useUserToken();
  const { targetProviders } = useAuthProvidersFromContext();

  // Resolves with an empty response if the URL is missing or not authorized. The callers treat
  // that as a failure, and no token has been read or sent by then.
  async function write(
    send: typeof BaseService.Put,
    url: string | undefined,
    data: object,
    isCode = false,
  ): Promise<ServiceResponse> {
    // anybody can send a link that opens the prompt, with any URL
    if (!url || !isUrlAuthorizedForProviders({ providers: targetProviders, url })) return {};
    return send({
      url,
      data,
      isCode,
      appKey: app.appKey,
      authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
      targetProviders,
      token: await getToken(),
    });
  }

  return {
    async requestCode(phone: EnteredPhone): Promise<ServiceError | undefined> {
      const response = await write(BaseService.Put, updatePhoneUrl, {
        profileID: user?.profile.id,
        settings: [
          { feature: 'app_user', tovid: 'app_user_phone', type: 'string', value: toRecord(phone) },
        ],
      });
      // A saved number isn't enough: without this header no code is on its way, and the user would
      // wait for it in vain.
      const isSent = isSaved(response) && response.headers?.['prompt-phone-otp'] === 'true';
      return isSent ? undefined : handleHttpErrorResponse(response);
    },

    async checkCode(phone: EnteredPhone, code: string): Promise<ServiceError | undefined> {
      const data = { code, phone: toRecord(phone) };
      const response = await write(BaseService.Post, verifyCodeUrl, data, true);
      return isSaved(response) ? undefined : handleHttpErrorResponse(response);
    },
  };
}
