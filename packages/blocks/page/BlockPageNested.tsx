import { Fragment } from 'react';
import { View } from 'react-native';

import {
  ScreenContext,
  useEdgeSpacing,
  useInterItemSpacing,
  useScreenContext,
  useViewPortLayout,
} from '~/kit/sizes/ScreenContext';

import { useBlockRenderer } from './BlockPageContent';
import { useBlockPageContext } from './BlockPageContext';
import { BlockPageContextProvider, type BlockPageProps } from './BlockPageContextProvider';

interface BlockPageNestedProps extends Pick<BlockPageProps, 'data'> {
  /** How wide the inner page will be, so that it is laid out right before it is measured. */
  width?: number;
}

/** A page inside a block of another one: a page of its own, which takes over who it is for. */
export function BlockPageNested({ data, width }: BlockPageNestedProps) {
  const { authProviderId, clientBrandColor, guestToken, renderBlock } = useBlockPageContext();
  return (
    <BlockPageContextProvider
      props={{ authProviderId, clientBrandColor, guestToken, data, suppressSystemInsets: true }}
      renderBlock={renderBlock}>
      <NestedBlocks width={width} />
    </BlockPageContextProvider>
  );
}

/** The blocks one below the other. They scroll with the page around them. */
function NestedBlocks({ width }: Pick<BlockPageNestedProps, 'width'>) {
  const { blocksData } = useBlockPageContext();
  const renderItem = useBlockRenderer();
  const outer = useScreenContext();
  const { onViewPortLayout, ...measured } = useViewPortLayout();

  const viewPortWidth = measured.viewPortWidth || (width ?? outer.viewPortWidth);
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
      <View onLayout={onViewPortLayout}>
        {blocksData.map((item, index) => (
          <Fragment key={index}>{renderItem({ item, index })}</Fragment>
        ))}
      </View>
    </ScreenContext>
  );
}
