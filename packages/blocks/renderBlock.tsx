import { BlockBoundary } from './BlockBoundary';
import { getBlockType } from './blockTypes';
import './ownBlocks';
import type { RenderBlock } from './page/BlockPageContext';

/** Renders a block with the component of its type. `properties` are its data and `BlockProps`. */
export const renderBlock: RenderBlock = (block, properties = {}) => {
  const type = getBlockType(block?.type);
  if (!type) return null;
  const { Block, hiddenValues } = type;
  const given = Object.entries(properties).filter(([name]) => !hiddenValues.includes(name));
  return (
    <BlockBoundary block={block}>
      <Block {...Object.fromEntries(given)} />
    </BlockBoundary>
  );
};
