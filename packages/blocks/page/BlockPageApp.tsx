/*
 * Nests the layers a standalone page needs: the auth source outermost, then the application
 * context, the wrapper and the page itself. One props object is spread into the last three, so
 * each layer picks out what it uses.
 */
import { ApplicationContextProvider } from '~/app/ApplicationContext';
import type { LaunchProps } from '~/app/LaunchProps';
import { SOURCE_TYPES, SourceContextProvider } from '~/auth/SourceContext';

import { BlockPage } from './BlockPage';
import type { BlockPageContentProps } from './BlockPageContent';
import type { BlockPageProps } from './BlockPageContextProvider';
import { BlockPageWrapper, type BlockPageWrapperProps } from './BlockPageWrapper';

/**
 * All four prop sets share one flat object, so a name used in two of them must have compatible
 * types.
 */
export type BlockPageAppProps = LaunchProps &
  BlockPageWrapperProps &
  BlockPageProps &
  BlockPageContentProps;

/** The root "BlockPage": shows a page of blocks from a server. Other screens can contain it too. */
export const BlockPageApp = (props: BlockPageAppProps) => (
  <SourceContextProvider source={SOURCE_TYPES.APP}>
    <ApplicationContextProvider {...props}>
      <BlockPageWrapper {...props}>
        <BlockPage {...props} />
      </BlockPageWrapper>
    </ApplicationContextProvider>
  </SourceContextProvider>
);
