import type { ComponentType as Component } from 'react';

import type { BlockData, ComponentType } from './BlockData';

/**
 * Values of a page that a block gets only if its type asks for them. Other blocks would mistake them
 * for fields of their own data.
 */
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
  hiddenValues: readonly string[];
}

const blockTypes = new Map<string, BlockType>();

/**
 * Sets the component of a type of block. Its props are the block's data, `BlockProps`, and the
 * values of the page that are named here. `useBlockPageContext` has everything else about the page.
 * Blocks of an unregistered type render nothing.
 *
 *     registerBlock('button', ButtonBlock);
 *     registerBlock('mediaBanner', MediaBannerBlock, 'appKey', 'authProviderId');
 *     // a large component loads on first use
 *     registerBlock('lottie', loadOnUse(() => import('./components/LottieBlock')));
 *
 * This package registers its blocks in `ownBlocks.tsx`. Another feature registers its own in a small
 * file that the `index.ts` of the project imports.
 */
export function registerBlock(type: ComponentType, Block: Component<any>, ...needed: PageValue[]) {
  blockTypes.set(type, { Block, hiddenValues: pageValues.filter(name => !needed.includes(name)) });
}

export const getBlockType = (type: string) => blockTypes.get(type);

/** Blocks with fields or web pages. They stay mounted when people scroll far. */
const typesWithInput = new Set<unknown>(['account', 'browser', 'input', 'pre-check']);

/** Whether people can type something into the block, or into a block inside it. */
export const holdsInput = (block?: BlockData): boolean =>
  typesWithInput.has(block?.type) ||
  (Array.isArray(block?.props?.blocks) && block.props.blocks.some(holdsInput));

/**
 * The React keys of a page's blocks. A block with input keeps its key when the church adds other blocks
 * above it, so that people keep what they are typing.
 */
export function keysOf(blocks: readonly BlockData[]) {
  const counts = new Map<unknown, number>();
  return blocks.map((block, index) => {
    if (!holdsInput(block)) return `${index}`;
    const count = counts.get(block.type) ?? 0;
    counts.set(block.type, count + 1);
    return `${block.type} ${count}`;
  });
}
