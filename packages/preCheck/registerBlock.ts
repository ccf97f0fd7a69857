/*
 * Registers the pre-check block, with its component behind a dynamic import.
 */
import { registerBlock } from '~/blocks/blockTypes';
import { loadOnUse } from '~/kit/loadOnUse';

registerBlock(
  'pre-check',
  loadOnUse(() => import('./PreCheckBlock')),
);
