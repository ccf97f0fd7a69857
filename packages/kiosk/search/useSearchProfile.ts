/*
 * Runs one search at a time, from the filter to the page that opens next. The adults are looked up
 * first and then their household, and both requests share one abort signal with the dialog. A
 * result ends in one of three ways: a snackbar for a failure, the dialog for nobody, or the next
 * page for a family. After each wait the signal is checked, so that a search people have left
 * changes nothing.
 */
import { useState } from 'react';

import { GATEWAY_TIMEOUT } from '~/kit/constants';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { useShellContext } from '~/kit/ShellContext';
import { within } from '~/kit/utilities/within';

import { DEFAULT_APP_KEY } from '../device/kioskSettings';
import { useKioskContext } from '../KioskContext';
import { type Answer, useExplain } from '../useExplain';
import { useVisit, waitForDialog } from '../useVisit';
import { type Family, findAdults, findHousehold } from './findFamily';
import { useOpenFamily } from './useOpenFamily';

const notSetUp = 551;
const longestSearchMs = 20_000;

/**
 * Searches for adults, and opens what comes next. A dialog shows that the search runs, or that it has
 * found nobody.
 */
export function useSearchProfile() {
  const { appKey, token, checkRefreshToken } = useKioskContext();
  const { orgKey } = useShellContext().app;
  const { showSnackbar } = useSnackbarContext();
  const explain = useExplain();
  const openFamily = useOpenFamily();
  const { getSignal, cancel } = useVisit();
  const [isNoResultsModalVisible, setVisible] = useState(false);
  const [isSearching, setSearching] = useState(false);
  const [hasFailed, setFailed] = useState(false);

  async function find(
    filter: Parameters<typeof findAdults>[0],
    signal: AbortSignal,
  ): Promise<Answer<Family>> {
    // If the token can't be refreshed, the search still goes out with the current one, and the
    // service decides whether to accept it.
    const access = { orgKey, signal, token: await checkRefreshToken().catch(() => token) };
    const adults = await findAdults(filter, access);
    // Finding the household can create one, so a search that was stopped in between must end here.
    if (!adults.body || signal.aborted) return { ...adults, body: undefined };
    return findHousehold(adults.body, access);
  }

  async function searchProfile(filter: Parameters<typeof findAdults>[0]) {
    if (appKey === DEFAULT_APP_KEY)
      return showSnackbar(explain({ status: notSetUp, isSearch: true }));
    cancel();
    const signal = getSignal();
    // Whatever ends the search also hides its dialog: leaving, closing, a newer search or the time
    // limit.
    signal.addEventListener('abort', () => setVisible(false));
    setVisible(true);
    setSearching(true);
    setFailed(false);
    // nobody can leave the loader
    const found = await within(longestSearchMs, find(filter, signal));
    if (signal.aborted) return;
    // Time ran out without an answer. The request is stopped only after the check above, because
    // an aborted signal there would return without telling people about the timeout.
    if (!found) cancel();
    const { body: family, ...answer } = found ?? { status: GATEWAY_TIMEOUT, isSearch: true };
    if (!family) {
      setVisible(false);
      setFailed(true);
      return showSnackbar(explain(answer));
    }
    if (family.adults.length) setVisible(false);
    await waitForDialog();
    if (signal.aborted) return;
    // With nobody found, the dialog is still open and changes from the loader to its message.
    // Otherwise isSearching stays true, so that message doesn't appear while the dialog closes.
    if (family.adults.length) openFamily(family);
    else setSearching(false);
  }

  return {
    searchProfile,
    /** For the dialog. */
    dialog: {
      isVisible: isNoResultsModalVisible,
      isSearching,
      /** What people have typed then stays, so that they can try again. */
      hasFailed,
      close() {
        cancel();
        setVisible(false);
      },
    },
  };
}
