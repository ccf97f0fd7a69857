import { loadAgain } from '~/kit/loading/invalidate';
import { useLoad } from '~/kit/loading/useLoad';
import { createLock } from '~/kit/utilities/createLock';

import {
  type BibleData,
  MissingDataError,
  retrieveReadingPlanProgressFromDevice,
  saveReadingPlanProgressToDevice,
} from '../deviceStorage';

const loadName = 'reading-plan-progress';
const withLock = createLock();

/** Rejects when the device can't read the marks, so that callers don't overwrite them. */
async function readMarks(): Promise<BibleData['readingPlanProgress']> {
  try {
    return (await retrieveReadingPlanProgressFromDevice()) ?? {};
  } catch (error) {
    const hasNone = error instanceof MissingDataError || error instanceof SyntaxError;
    if (!hasNone) throw error;
    return {};
  }
}

/** The days that the user has marked as read, of all plans. */
export const useReadMarks = () => useLoad([loadName], readMarks, { isPublic: true }).data ?? {};

/** Marks a day as read. Rejects if the mark can't be stored. The other marks stay. */
export async function saveReadMark(key: string) {
  await withLock(async () =>
    saveReadingPlanProgressToDevice({ ...(await readMarks()), [key]: true }),
  );
  await loadAgain(loadName);
}
