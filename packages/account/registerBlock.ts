/*
 * Registers the account block, whose code is imported only when needed.
 */
import { registerBlock } from '~/blocks/blockTypes';
import { loadOnUse } from '~/kit/loadOnUse';

registerBlock(
  'account',
  loadOnUse(() => import('./AccountBlock')),
);
