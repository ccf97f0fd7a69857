import { wait } from '~/kit/utilities/wait';
import { isLost, type ServiceResponse } from '~/service/ServiceResponse';

import {
  changeRequest,
  forgetRequest,
  hasServiceFailed,
  noteState,
  pollMs,
  readRequest,
  type Scope,
  sendAndNote,
  type SentRequest,
  settledMs,
  startRequest,
} from './sentRequests';

interface LastRequest {
  scope: Scope;
  /** `isFirst` is false if the service may have made an earlier change, although it didn't say so. */
  send(isFirst: boolean): Promise<ServiceResponse>;
  /** Called while it waits, which takes half a minute. */
  onWait(): void;
}

/** Whether the service may still make a change. */
const isBusy = ({ state, at }: SentRequest) =>
  state === 'open' && Math.abs(Date.now() - at) < settledMs;

/**
 * Sends a change of a record. If an earlier change had no response, the service could still make it after
 * this one. Then this waits until that can't happen any more, and returns undefined: send it once more. It
 * doesn't wait first, because the donor may leave the page.
 */
export async function sendLast(request: LastRequest): Promise<ServiceResponse | undefined> {
  const { scope, send, onWait } = request;
  const earlier = await readRequest(scope);
  const mustRepeat = earlier && isBusy(earlier);
  const sent = await startRequest(scope, earlier);
  if (!sent) return sendLast(request); // another browser tab has sent a change meanwhile

  const response = await sendAndNote(
    () => send(!earlier),
    // also if a later change is stored now: it must be repeated after this one
    () => changeRequest(scope, { states: ['open', 'failed'] }, { state: 'open' }),
  );
  if (isLost(response)) return response;
  if (response.ok === false) {
    // a refusal says nothing about the earlier change
    if (!hasServiceFailed(response)) await forgetRequest(scope, sent, earlier);
    else if (!mustRepeat) await noteState(scope, sent, { state: 'failed' });
    return response;
  }
  if (!mustRepeat) {
    await forgetRequest(scope, sent);
    return response;
  }

  for (;;) {
    onWait();
    await wait(pollMs);
    const latest = await readRequest(scope);
    if (latest?.id !== sent.id) return response; // the donor has sent another change since
    if (!isBusy(latest)) return undefined;
  }
}
