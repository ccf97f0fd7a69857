import { useRef } from 'react';
import { useTranslation } from 'react-i18next';

import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { loadAgain } from '~/kit/loading/invalidate';
import { useShellContext } from '~/kit/ShellContext';
import { wait } from '~/kit/utilities/wait';
import { within } from '~/kit/utilities/within';
import { handleError, isSaved, mayBeDone, type ServiceResponse } from '~/service/ServiceResponse';

import { useUserToken } from './useUserToken';

interface Options {
  /** For other tokens than the user's, such as a kiosk's. */
  getToken?(): Promise<string | null | undefined>;
}

export interface Change<Body> {
  /** Sends the change. Never rejects. */
  send(token: string): Promise<ServiceResponse<Body>>;
  /** Whether the change has succeeded. Default: `isSaved`. For deletions use `isGone`. */
  isDone?(response: ServiceResponse<Body>): boolean;
  /**
   * For new records. If the service may have created the record in spite of the last failure, this
   * looks for it before it is sent again. Rejects if the service can't tell.
   */
  find?(token: string): Promise<Body | undefined>;
  /** The names of the loads that show the data. They load again, also after a failure. */
  invalidates?: readonly string[];
  /** Shown after a success. */
  message?: string;
  /** The message after a failure. Default: "An error occurred". Without a text, none is shown. */
  explain?(response: ServiceResponse<Body>): string | undefined;
  /** Called after a success, unless the user has left the form. Gets the body of the response. */
  onDone?(body: Body): void;
}

/** A slow load doesn't lock the form for longer. */
const reloadMs = 5000;

/** The second press of a double tap must not reach what `onDone` has opened. */
const doubleTapMs = 500;

/**
 * Sends the changes that a user makes, one at a time: presses during a change are ignored. `running`
 * is the name of the change that is being sent. The form keeps its input until the service has taken it.
 *
 * Signed-out users get an error, so ask them to sign in first.
 */
export function useWrite<Name extends string>({ getToken }: Options = {}) {
  const { t } = useTranslation('messaging');
  const { dispatchEvent } = useShellContext();
  const getUserToken = useUserToken();
  const isOpen = useIsOpen();
  const { running, run } = useOneAtATime<Name>();
  /** Changes that have failed, though the service may have made them. */
  const unclear = useRef(new Set<Name>());

  async function request<Body>(name: Name, { send, find }: Change<Body>) {
    const token = await (getToken ?? getUserToken)();
    if (!token) return { ok: false, status: 401 };
    const found =
      unclear.current.has(name) &&
      (await find?.(token).then(
        body => body && { status: 200, body },
        () => handleError({}),
      ));
    return found || send(token);
  }

  /** Resolves to whether the change has succeeded, after the data have loaded again. */
  async function write<Body>(name: Name, change: Change<Body>): Promise<boolean> {
    const { isDone = isSaved, invalidates = [], message, onDone } = change;
    const { explain = () => t('errorMessage') } = change;
    const result = await run(name, async () => {
      const response: ServiceResponse<Body> = await request(name, change);
      const isSuccess = isDone(response);
      if (isSuccess) unclear.current.delete(name);
      else if (mayBeDone(response)) unclear.current.add(name);

      const payload = isSuccess ? message : explain(response);
      if (payload) dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload });
      const reloads = within(reloadMs, Promise.all(invalidates.map(load => loadAgain(load))));
      if (isSuccess && onDone && isOpen()) {
        onDone(response.body as Body);
        await wait(doubleTapMs);
      }
      await reloads;
      return isSuccess;
    });
    return result ?? false;
  }

  return { running, write };
}
