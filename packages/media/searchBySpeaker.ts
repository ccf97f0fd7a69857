import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dispatch } from '~/kit/dispatch';

/** Opens the shell's search with everything by a speaker. */
export function searchBySpeaker(name: string) {
  const speaker = name.trim();
  if (!speaker) return;
  void dispatch({
    handler: 'search',
    authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
    moduleCommand: {
      name: 'navigate_result',
      data: { title: speaker, type: 'speaker', value: speaker },
    },
  });
}
