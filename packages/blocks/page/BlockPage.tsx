import { renderBlock } from '../renderBlock';
import { BlockPageContent, type BlockPageContentProps } from './BlockPageContent';
import { BlockPageContextProvider, type BlockPageProps } from './BlockPageContextProvider';

/** A page of blocks. Render it inside a `BlockPageWrapper`. */
export const BlockPage = (props: BlockPageProps & BlockPageContentProps) => (
  <BlockPageContextProvider props={props} renderBlock={renderBlock}>
    <BlockPageContent {...props} />
  </BlockPageContextProvider>
);
