/*
 * Renders a second page inside a block, with its own feed and context but the outer page's
 * `renderBlock`. Its blocks are laid out as a plain column, and sizes are derived from the width
 * of that column instead of the whole screen.
 */
import { View } from 'react-native';

import {
  ScreenContext,
  useEdgeSpacing,
  useInterItemSpacing,
  useScreenContext,
  useViewPortLayout,
} from '~/kit/sizes/ScreenContext';

import { keysOf } from '../blockTypes';
import { useBlockPageContext } from './BlockPageContext';
import { BlockPageContextProvider, type BlockPageProps } from './BlockPageContextProvider';
import { PageBlock } from './PageBlock';

/** A page inside a block of another page, whose provider, brand colour and guest token it uses. */
export function BlockPageNested({ data }: Pick<BlockPageProps, 'data'>) {
  const { authProviderId, clientBrandColor, guestToken, renderBlock } = useBlockPageContext();
  return (
    <BlockPageContextProvider
      props={{ authProviderId, clientBrandColor, guestToken, data, suppressSystemInsets: true }}
      renderBlock={renderBlock}>
      <NestedBlocks />
    </BlockPageContextProvider>
  );
}

/** The blocks as a column. They scroll with the outer page. */
function NestedBlocks() {
  // This is the nested page's context, while the one read in `BlockPageNested` is the outer
  // page's.
  const { blocksData } = useBlockPageContext();
  const keys = keysOf(blocksData);
  const outer = useScreenContext();
  const { viewPortRef, onViewPortLayout, ...measured } = useViewPortLayout();

  // The measured width is 0 before layout, so the outer width stands in: 390 at first, then
  // perhaps 320 once the column is measured.
  const viewPortWidth = measured.viewPortWidth || outer.viewPortWidth;
  const { viewPortHeight } = outer;
  const screen = {
    viewPortWidth,
    viewPortHeight,
    smallestViewPortWidth: Math.min(viewPortWidth, viewPortHeight),
    edgeSpacing: useEdgeSpacing(viewPortWidth),
    interItemSpacing: useInterItemSpacing(viewPortWidth),
  };
  return (
    <ScreenContext value={screen}>
      <View ref={viewPortRef} onLayout={onViewPortLayout}>
        {blocksData.map((block, index) => (
          <PageBlock key={keys[index]} block={block} index={index} />
        ))}
      </View>
    </ScreenContext>
  );
}
