import { Platform } from 'react-native';

import { wait } from '~/kit/utilities/wait';

import type { AgnosticFile } from './AgnosticFile';

/** How long the pickers of iOS take to close. No event tells when they have. */
const closingMs = 700;

/**
 * Resolves with the chosen file once the system's picker has closed. The pickers of iOS answer before that.
 * Until they have closed, iOS opens no other modal, and a modal of ours that closes below them stays on the
 * screen, empty.
 */
export async function whenClosed(file?: AgnosticFile) {
  if (file && Platform.OS === 'ios') await wait(closingMs);
  return file;
}
