/*
 * Checks two nested stacks of pages, whose places are kept in the address as `group` and `event`.
 * The journey opens pages in both, reloads in between, and then goes back step by step, comparing
 * texts and address through `see`.
 */
import assert from 'node:assert/strict';

import { journey } from './journey.ts';

journey(
  'a stack of pages inside another one survives a reload, and Back leads through both',
  { path: '/?device=web&root=Specimens&props={"page":"navigation"}' },
  async ({ page }) => {
    const open = (path: string) => page.getByRole('button', { name: path }).click();

    /** Checks the texts on the pages of both stacks, and their part of the address. */
    async function see(texts: string[], address: string) {
      for (const text of texts)
        await page.getByText(text, { exact: true }).filter({ visible: true }).waitFor();
      const { searchParams } = new URL(page.url());
      // A missing parameter becomes the word "null", so "groups/7 null" means that the inner stack
      // is at its first page.
      assert.equal(`${searchParams.get('group')} ${searchParams.get('event')}`, address);
    }

    await open('/groups/7');
    await see(['Group 7', 'All events'], 'groups/7 null');
    await open('/picnic');
    await see(['Group 7', 'Event picnic'], 'groups/7 picnic');
    await page.reload();
    await see(['Group 7', 'Event picnic'], 'groups/7 picnic');

    await open('/groups/9');
    await see(['Group 9', 'All events'], 'groups/9 null');
    await open('/supper');
    await see(['Group 9', 'Event supper'], 'groups/9 supper');

    await page.goBack();
    await see(['Group 9', 'All events'], 'groups/9 null');
    await page.goBack();
    // Back from Group 9 must also restore the inner page that was open in Group 7.
    await see(['Group 7', 'Event picnic'], 'groups/7 picnic');
    await page.goBack();
    await see(['Group 7', 'All events'], 'groups/7 null');
    await page.goBack();
    await see(['All groups'], 'null null');
  },
);
