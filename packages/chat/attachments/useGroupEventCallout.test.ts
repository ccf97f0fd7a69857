/*
 * Mounts the callout hook as a composer would, reads what it returns and unmounts it, so one call
 * of `open` affects the next only through the storage.
 */
import { renderHook, waitFor } from '#test';

import { clearStoredItems, getStoredItem, setStoredItem } from '~/kit/storage';

import { useGroupEventCallout } from './useGroupEventCallout';

// The hook remembers through these items, so any left behind would decide the next test.
afterEach(clearStoredItems);

const day = 86_400_000;
const badgeKey = 'showGroupEventBadgeDate';

/** What a composer shows once it has read the storage. */
async function open(isManager: boolean) {
  const { result, unmount } = await renderHook(() => useGroupEventCallout(isManager));
  // The hook writes this date after the callout's flag, so once it exists the first read has
  // passed both writes.
  await waitFor(async () => expect(await getStoredItem(badgeKey)).not.toBeNull());
  await waitFor(() => {}); // the state follows the storage
  const { showGroupEventCallout, showGroupEventBadge } = result.current;
  await unmount();
  return { hasCallout: showGroupEventCallout, hasBadge: showGroupEventBadge };
}

test('the callout shows once on a device, to the first manager', async () => {
  expect(await open(false)).toEqual({ hasCallout: false, hasBadge: true });
  expect(await open(true)).toEqual({ hasCallout: true, hasBadge: true });
  expect(await open(true)).toEqual({ hasCallout: false, hasBadge: true });
});

// Both ages lie a whole day from the limit of 60, so an hour of clock change can't tip them.
test.each([
  [59, true],
  [61, false],
])('after %i days the badge shows: %s', async (days, hasBadge) => {
  await setStoredItem(badgeKey, new Date(Date.now() - days * day).toISOString());
  expect((await open(false)).hasBadge).toBe(hasBadge);
});
