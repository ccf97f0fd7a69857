import { BlockBoundary } from './BlockBoundary';
import { getBlockType } from './blockTypes';
import './ownBlocks';
import type { RenderBlock } from './page/BlockPageContext';

/** Draws a block as its type is registered. `properties` are its own data with what its page adds. */
export const renderBlock: RenderBlock = (block, properties = {}) => {
  const type = getBlockType(block?.type);
  if (!type) return null;
  const { Block, withheld } = type;
  const given = Object.entries(properties).filter(([name]) => !withheld.includes(name));
  return (
    <BlockBoundary block={block}>
      <Block {...Object.fromEntries(given)} />
    </BlockBoundary>
  );
};
