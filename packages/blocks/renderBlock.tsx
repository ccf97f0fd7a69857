import { Suspense } from 'react';

import { ItemBoundary } from '~/kit/lists/ItemBoundary';

import { getBlockType } from './blockTypes';
import './ownBlocks';
import type { RenderBlock } from './page/BlockPageContext';

/**
 * Renders a block with the component of its type. `properties` are its data and `BlockProps`. Services
 * send null for fields without a value, but React has default values only for missing ones.
 */
export const renderBlock: RenderBlock = (block, properties = {}) => {
  const type = getBlockType(block?.type);
  if (!type) return null;
  const { Block, hiddenValues } = type;
  const given = Object.entries(properties).filter(
    ([name, value]) => value !== null && !hiddenValues.includes(name),
  );
  return (
    <ItemBoundary item={block} label={`${block.type} block`}>
      <Suspense>
        <Block {...Object.fromEntries(given)} />
      </Suspense>
    </ItemBoundary>
  );
};
