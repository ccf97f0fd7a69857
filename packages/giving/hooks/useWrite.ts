import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { invalidate } from '~/kit/loading/invalidate';
import { useShellContext } from '~/kit/ShellContext';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { explainFailure } from '../explainFailure';
import { useDonorToken } from './useDonorToken';

/** The key of all data that the pages of a donor's account load. See `invalidate`. */
export const accountLoads = 'giving-account';

interface Write {
  /** Sends the change with a valid token of the donor. Never rejects. */
  send(token: string): Promise<ServiceResponse>;
  /** Whether the change has succeeded. Default: if the response has a body. */
  isDone?(response: ServiceResponse): boolean;
  /** Shown after a success. */
  message: string;
  onDone?(): void;
}

/** For deletions. A 404 is a success, because the record is already deleted. */
export const isGone = ({ ok, status }: ServiceResponse) => ok !== false || status === 404;

const hasBody = ({ ok, body }: ServiceResponse) => ok !== false && Boolean(body);

/**
 * Changes something in the donor's account: one change at a time, and with a message about the result.
 * All pages then load again, also after a failure, because the service may have made the change.
 *
 * After a success it ignores further presses, since the form is closing. Pass `staysOpen` if the form
 * stays.
 */
export function useWrite({ staysOpen = false } = {}) {
  const { t } = useTranslation('giving');
  const { dispatchEvent } = useShellContext();
  const getToken = useDonorToken();
  const isLocked = useRef(false);
  const [isWriting, setWriting] = useState(false);

  async function write({ send, isDone = hasBody, message, onDone }: Write) {
    if (isLocked.current) return;
    isLocked.current = true;
    setWriting(true);
    const response = await send(await getToken());
    const hasSucceeded = isDone(response);
    isLocked.current = hasSucceeded && !staysOpen;
    setWriting(false);
    const payload = hasSucceeded ? message : explainFailure(response, t);
    dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload });
    invalidate(accountLoads);
    if (hasSucceeded) onDone?.();
  }

  return { isWriting, write };
}
