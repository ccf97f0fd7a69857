import { type ReactNode, useState } from 'react';
import { Text } from 'react-native';

import { BlockPageContext, type BlockPageContextValue } from '~/blocks/page/BlockPageContext';
import type { ShellAction } from '~/kit/ShellAction';
import { calculateSpacing, ScreenContext } from '~/kit/sizes/ScreenContext';

/** What the presses on the page have asked for. */
export const actions: (ShellAction | undefined)[] = [];

const page = {
  async dispatchAction(action?: ShellAction) {
    actions.push(action);
  },
} as BlockPageContextValue;

interface FakePageProps {
  width?: number;
  children: ReactNode;
}

/** A page for the tests of single blocks. */
export const FakePage = ({ width = 375, children }: FakePageProps) => (
  <ScreenContext
    value={{
      viewPortWidth: width,
      viewPortHeight: 800,
      smallestViewPortWidth: Math.min(width, 800),
      edgeSpacing: calculateSpacing(width),
      interItemSpacing: width > 375 ? 24 : 18,
    }}>
    <BlockPageContext value={page}>{children}</BlockPageContext>
  </ScreenContext>
);

/** Shows the first element, and the next in its place whenever "Next" is pressed. */
export function Replaced({ by: elements }: { by: ReactNode[] }) {
  const [index, setIndex] = useState(0);
  return (
    <>
      <Text onPress={() => setIndex(index + 1)}>Next</Text>
      {elements[index]}
    </>
  );
}
