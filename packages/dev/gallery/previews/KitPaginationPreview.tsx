/*
 * Shows the pagination near the end of a long list, on a page with neighbours on both sides.
 */
import { KitPagination } from '~/kit/KitComponents';

import { Preview } from '../PageParts';
import type { PropsList } from '../PropsTable';
import { unset } from '../samples';

const propList: PropsList = [
  { name: 'page', default: '1', description: 'The current page.' },
  { name: 'pageSize', default: '15', description: 'Number of items on a page.' },
  { name: 'total', default: unset, description: 'Number of items on all pages.' },
  {
    name: 'handlePageSelection',
    default: '(required)',
    description: 'Called with the number of the page to open.',
  },
  {
    name: 'handlePreviousPage',
    default: 'handlePageSelection',
    description: 'Called by the left arrow.',
  },
  {
    name: 'handleNextPage',
    default: 'handlePageSelection',
    description: 'Called by the right arrow.',
  },
];

/**
 * 1000 items at 15 to a page fill 66 pages with 990 items and leave 10 for page 67, so page 66 is
 * the last but one. The page number is fixed and the handlers are empty: a press does not move it.
 */
export const KitPaginationPreview = () => (
  <Preview propList={propList}>
    <KitPagination
      page={66}
      pageSize={15}
      total={1000}
      handlePageSelection={() => {}}
      handlePreviousPage={() => {}}
      handleNextPage={() => {}}
    />
  </Preview>
);
