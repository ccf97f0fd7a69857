import type { Page } from '~/kit/navigation/Pages';

import { getResultTitle, type ResultParams } from './resultParams';
import { ResultScreen } from './ResultScreen';

/** The page "Result" of every root with a search. `useOpenResult` opens it. */
export const resultPage: Page = {
  path: ':path(media-items|topics|speakers|scriptures)/:id',
  query: ['appFilterValue', 'invite_id'],
  options: ({ route }) => ({ title: getResultTitle(route.params as ResultParams) }),
  render: params => <ResultScreen {...(params as unknown as ResultParams)} />,
};
