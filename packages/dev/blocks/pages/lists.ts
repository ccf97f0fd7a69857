/*
 * Builds three sample pages as plain data: one of lists, one of calendar events and one that mixes
 * block types. The list blocks are built once and serve two of the pages; the mixed page maps them
 * to copies without side spacing. Everything is computed while the module loads, so the addresses
 * of the services are read from the environment once, at that moment.
 */
import type { BlockData, BlockPageFeed } from '~/blocks/BlockData';
import { getEnvironment } from '~/kit/environment';
import { createImageUrl } from '~/kit/utilities/images';

import { lists, wideItems } from '../parts';

const { feedsService, imagesHost } = getEnvironment();

/**
 * Each id becomes a tile that has a picture and no title, in this order.
 */
const pictures = [
  'still-waters',
  'ordinary-saints',
  'the-long-way-home',
  'songs-for-the-road',
  'a-candle-in-the-window',
];

/**
 * {width} and {height} have no dollar sign, so they stay in the string as placeholders: the URL
 * for 'still-waters' ends in "?id=still-waters&w={width}&h={height}".
 */
const picture = (id: string) => `${imagesHost}/image.jpg?id=${id}&w={width}&h={height}`;

/**
 * Only the paged list gets the black average colour, and there only on its first item. The items
 * of the last list differ in their fields: one has a date, one a position, several a picture, and
 * one nothing but a title.
 */
const listBlocks: BlockData[] = [
  ...lists({ pagedItems: wideItems({ averageColor: '#000000' }), items: wideItems() }),
  {
    type: 'list',
    props: {
      listStyle: 'grid',
      itemStyle: 'wide',
      horizontal: true,
      textPosition: 'overlay',
      horizontalSpacing: 'medium',
      topSpacing: 'large',
      bottomSpacing: 'large',
      data: pictures.map(id => ({ image: picture(id) })),
    },
  },
  {
    type: 'list',
    props: {
      listStyle: 'grid',
      itemStyle: 'square',
      horizontal: false,
      textPosition: 'below',
      shadowsEnabled: true,
      marginsEnabled: true,
      bottomSpacing: 'large',
      data: [
        {
          title: 'Title',
          subtitle: 'Subtitle',
          date: '2020-08-16T10:00:00Z',
          timeZone: 'America/New_York',
        },
        { title: 'Title', subtitle: 'Subtitle', position: '123' },
        { title: 'Vision', subtitle: 'This is a Media Item', image: picture('still-waters') },
        { title: 'Connect', image: picture('ordinary-saints') },
        { title: 'Give', image: picture('talk-money') },
        { title: 'About us', image: picture('sunday-gathering') },
        { title: 'QA Integration Test' },
        { title: 'HLS Stream Items', subtitle: 'HLS', image: picture('evening-prayer') },
        { title: 'Social', image: picture('kitchen-table') },
      ],
    },
  },
];

export const listTestPageData: BlockPageFeed = { title: 'Home', blocks: listBlocks };

const event = (id: string) => ({
  handler: 'eventDetail',
  url: `${feedsService}/event-detail/${id}`,
});

const titles = { title: 'Title', subtitle: 'Subtitle' };

/**
 * 22:00 at -08:00 is already 06:00 UTC on 3 November, so the time zone decides which day is shown.
 * An event that spreads this has no end unless it adds an endDate of its own.
 */
const evening = {
  startDate: '2020-11-02T22:00:00-08:00',
  allDay: false,
  timeZone: 'America/Los_Angeles',
};

/**
 * The rows get poorer towards the end: the first has a start and an end, the fifth has no action,
 * and the last is a title alone.
 */
export const eventsTestPageData: BlockPageFeed = {
  title: 'Test Calendar',
  blocks: [
    {
      type: 'mediaBanner',
      props: {
        playlistUrl: '',
        posterImageUrl: createImageUrl('evening-prayer'),
        bannerBackgroundUrl: createImageUrl('evening-prayer')!.replace('{name}', 'blur'),
        averageColor: '#dcad7e',
        vibrantColor: '#492401',
        posterAspectRatio: 2.7778,
      },
    },
    {
      type: 'list',
      props: {
        listStyle: 'rows',
        itemStyle: 'wide',
        shadowsEnabled: true,
        data: [
          { ...titles, ...evening, endDate: '2020-11-02T23:00:00-08:00', action: event('supper') },
          { ...titles, image: picture('kitchen-table'), action: event('supper') },
          { ...titles, ...evening, image: picture('evening-prayer'), action: event('supper') },
          { ...titles, position: '123', action: event('choir') },
          titles,
          { title: 'Title' },
        ],
      },
    },
  ],
};

/**
 * Returns a new block instead of changing the given one, because the list page uses the same
 * objects. The key stays in the props with the value undefined, which replaces 'medium' where a
 * block had it. Nested values, such as the data of a list, are still shared with the original.
 */
const withoutSideSpacing = ({ type, props }: BlockData): BlockData => ({
  type,
  props: { ...props, horizontalSpacing: undefined },
});

export const allBlocksTestPageData: BlockPageFeed = {
  title: 'Home',
  blocks: [
    {
      type: 'mediaBanner',
      props: {
        playlistUrl: `${feedsService}/media-playlist/my-shepherd`,
        posterImageUrl: picture('my-shepherd'),
        bannerBackgroundUrl: createImageUrl('my-shepherd')!.replace('{name}', 'blur'),
        averageColor: '#a18b7a',
        vibrantColor: '#e1a454',
      },
    },
    {
      type: 'iconRow',
      props: {
        title: 'Direct Messaging',
        subtitle: 'Send messages directly to other users or groups of users.',
        icon: 'messaging',
        iconColor: '#4F63FF',
        topSpacing: 'large',
        bottomSpacing: 'large',
      },
    },
    {
      type: 'iconRow',
      props: {
        title: 'Prayer Requests',
        subtitle: 'Pray for one another by sending and receiving prayer requests.',
        icon: 'prayer',
        iconColor: '#0097A7',
        bottomSpacing: 'large',
      },
    },
    ...listBlocks.map(withoutSideSpacing),
    { type: 'error', props: { error: 'test' } },
  ],
};
