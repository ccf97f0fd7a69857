import { renderBlock } from '../renderBlock';
import { BlockPageContent, type BlockPageContentProps } from './BlockPageContent';
import { BlockPageContextProvider, type BlockPageProps } from './BlockPageContextProvider';

/** One page of blocks. It needs a `BlockPageWrapper` around it. */
export const BlockPage = (props: BlockPageProps & BlockPageContentProps) => (
  <BlockPageContextProvider props={props} renderBlock={renderBlock}>
    <BlockPageContent {...props} />
  </BlockPageContextProvider>
);
