/*
 * Draws the same sample sermons and events through `ListBlock` under different sets of props, with
 * the name of the set above each list. Data flows one way: `action` goes into the items, the items
 * go into `lists`, and the page turns the entries of `lists` into blocks. The page holds no state,
 * so a new case needs just another entry in `lists`.
 */
import { Fragment } from 'react';

import { ActionRowBlock } from '~/blocks/components/ActionRowBlock';
import { ListBlock } from '~/blocks/components/ListBlock/ListBlock';
import { ScreenContextProvider } from '~/kit/sizes/ScreenContext';
import type { TileItem } from '~/kit/tiles/TileItem';
import { createImageUrl } from '~/kit/utilities/images';

const action = { handler: 'browser', contentUrl: 'https://church.example' };
const more = { title: 'More', action };

/**
 * The callback adds an image numbered from 1 and the shared action, so 'Walking on water' gets
 * `createImageUrl(1)` and 'Hope' gets `createImageUrl(5)`. Reordering the sermons therefore
 * changes their pictures.
 */
const sermons: TileItem[] = [
  { title: 'Walking on water', subtitle: 'Matthew 14', percentage: 30, duration: 2_700_000 },
  {
    title: 'What the disciples learned while they waited',
    subtitle: 'A talk with the whole family',
  },
  { title: 'Harvest' },
  { title: 'Faith', subtitle: 'Hebrews 11', position: 1 },
  { title: 'Hope', subtitle: 'Romans 15' },
].map((sermon, index) => ({ ...sermon, image: createImageUrl(index + 1), action }));

/**
 * The second event copies `sermons[1]` with its image and action, so `sermons` has to be built
 * first. The supper starts at 22:00 with offset -08:00, which is already 06:00 on 3 November in
 * UTC, so the day shown depends on the time zone used.
 */
const events: TileItem[] = [
  {
    title: 'Parish supper',
    subtitle: 'Parish hall',
    startDate: '2026-11-02T22:00:00-08:00',
    endDate: '2026-11-02T23:00:00-08:00',
    timeZone: 'America/Los_Angeles',
    action,
  },
  { ...sermons[1], startDate: '2026-11-02T22:00:00-08:00', allDay: true },
  { title: 'Most played', subtitle: 'By everyone', position: 123, action },
  { title: 'Only a title' },
];

/**
 * The keys are both the headings and the React keys, and the lists appear in the order written
 * here.
 */
const lists = {
  Rows: { data: events, more },
  'Rows with round pictures': { data: sermons.slice(0, 2), indicatorRadius: 'circle' },
  'Rows in boxes': { data: events, horizontalSpacing: 'none', numColumns: 2 },
  'Horizontal rows': { data: events, horizontal: true },
  Squares: { listStyle: 'grid', data: [...sermons, ...events.slice(0, 3)], more },
  'Texts over the pictures': {
    listStyle: 'grid',
    itemStyle: 'stacked-wide',
    textPosition: 'overlay',
    data: sermons.slice(0, 3),
    more,
  },
  'Horizontal, with paging': {
    listStyle: 'grid',
    itemStyle: 'wide',
    horizontal: true,
    pagingEnabled: true,
    textPosition: 'overlay',
    textAlignmentVertical: 'end',
    data: sermons,
    more,
  },
  'Horizontal, from edge to edge': {
    listStyle: 'grid',
    itemStyle: 'wide',
    horizontal: true,
    edgeRendering: true,
    data: sermons,
    more,
  },
  Banners: { listStyle: 'grid', itemStyle: 'stacked-banner', data: sermons.slice(0, 2) },
} as const;

/**
 * The cast to `object` hides the types of the entries, so the compiler doesn't check their props
 * against `ListBlock`.
 */
export default function BlockListsPage() {
  return (
    <ScreenContextProvider>
      {Object.entries(lists).map(([title, list]) => (
        <Fragment key={title}>
          <ActionRowBlock title={title} enableChevron={false} />
          <ListBlock {...(list as object)} bottomSpacing="xxl" />
        </Fragment>
      ))}
    </ScreenContextProvider>
  );
}
