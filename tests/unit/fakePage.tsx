import { type ReactNode, useState } from 'react';
import { Text } from 'react-native';

import { BlockPageContext, type BlockPageContextValue } from '~/blocks/page/BlockPageContext';
import type { ShellAction } from '~/kit/ShellAction';
import { calculateSpacing, ScreenContext } from '~/kit/sizes/ScreenContext';

/** The actions that blocks have dispatched to the page, oldest first. */
export const actions: (ShellAction | undefined)[] = [];

const page = {
  blocksData: [] as BlockPageContextValue['blocksData'],
  async dispatchAction(action?: ShellAction) {
    actions.push(action);
  },
} as BlockPageContextValue;

interface FakePageProps extends Partial<BlockPageContextValue> {
  width?: number;
  children: ReactNode;
}

/** The contexts that a block page provides, for tests of single blocks. */
export const FakePage = ({ width = 375, children, ...others }: FakePageProps) => (
  <ScreenContext
    value={{
      viewPortWidth: width,
      viewPortHeight: 800,
      smallestViewPortWidth: Math.min(width, 800),
      edgeSpacing: calculateSpacing(width),
      interItemSpacing: width > 375 ? 24 : 18,
    }}>
    <BlockPageContext value={{ ...page, ...others }}>{children}</BlockPageContext>
  </ScreenContext>
);

/** Shows the first element. A press on "Next" replaces it with the next one. */
export function Replaced({ by: elements }: { by: ReactNode[] }) {
  const [index, setIndex] = useState(0);
  return (
    <>
      <Text onPress={() => setIndex(index + 1)}>Next</Text>
      {elements[index]}
    </>
  );
}
