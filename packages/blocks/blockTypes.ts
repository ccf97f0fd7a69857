import type { ComponentType as Component } from 'react';

import type { ComponentType } from './BlockData';

/** Values of a page that only the blocks that ask for them get: most would take them for their own. */
const pageValues = [
  'authProviderId',
  'appKey',
  'addressRequired',
  'clientBrandColor',
  'includeLogoutButton',
  'isLoading',
  'largeSaveButtonEnabled',
  'onDismiss',
  'setIsEdited',
  'setIsLoading',
  'setRefreshing',
  'submitActionRef',
] as const;
type PageValue = (typeof pageValues)[number];

interface BlockType {
  Block: Component<any>;
  withheld: readonly string[];
}

const blockTypes = new Map<string, BlockType>();

/**
 * Tells what draws a type of block. The component gets the block's data as properties, with those
 * of `BlockProps`, and the values of the page that are named here. Its other questions the page
 * answers in `useBlockPageContext`. A type that nobody has registered draws nothing.
 *
 *     registerBlock('button', ButtonBlock);
 *     registerBlock('mediaBanner', MediaBannerBlock, 'appKey', 'authProviderId');
 *     // a heavy one loads when the first page shows it
 *     registerBlock('lottie', lazy(() => import('./components/LottieBlock')));
 *
 * The blocks of this package stand in `ownBlocks.tsx`. Another feature registers its own in a small
 * file that `index.ts` loads.
 */
export function registerBlock(type: ComponentType, Block: Component<any>, ...wanted: PageValue[]) {
  blockTypes.set(type, { Block, withheld: pageValues.filter(name => !wanted.includes(name)) });
}

export const getBlockType = (type: string) => blockTypes.get(type);
