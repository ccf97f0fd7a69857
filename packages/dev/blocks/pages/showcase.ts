/*
 * Composes two pages about a rocket launch: the template that the editor starts with and a plain
 * article. Both are put together from the same constants and differ in their order, in the spacing
 * and style of their article lists, and in the sample lists and buttons that only the template
 * has. The shared blocks are the same objects in both pages, so a change made to one in place
 * would show in the other.
 */
import type { BlockData, BlockPageFeed } from '~/blocks/BlockData';

import { browse, fixedImage, item, lists, shortLink, text, webPage, wideItems } from '../parts';

/**
 * Stands alone under the picture on both pages, while the two texts below are wrapped in blocks
 * with headings.
 */
const launch =
  "Four people left for the space station this morning, eleven minutes after sunrise. Families had waited on the causeway since midnight with blankets and thermos flasks, and when the engines lit, nobody spoke. The sound came later, across the bay, slow and low, and a little boy on his father's shoulders asked if it could be done again.";
const crew =
  "The crew will spend seven months aboard. They carry seeds of tomatoes and lentils, a new pump for the water system, and forty letters that a school class wrote to whoever would be up there to read them. The commander, on her third flight, said that the best moment isn't the launch at all. It is the first quiet one after it, when the straps float up, the window fills with blue and everybody forgets to talk.";
const wayHome =
  'They return in spring, by parachute, to a stretch of sea that fishermen have agreed to keep clear. Until then the station can be seen with the naked eye: on clear evenings it crosses the sky in four minutes, brighter than any star. The times for your town are in the calendar each Friday.';

/**
 * The image has the default width of 640, which gives a height of 640 * 9 / 16 = 360.
 */
const picture: BlockData = {
  type: 'image',
  props: {
    imageUrl: fixedImage('eyes-to-the-hills'),
    averageColor: '#123460',
    title: 'Morning Launch',
    titleTextColor: '#FFFFFF',
    bottomSpacing: 'large',
  },
};

/**
 * The data follows the spread, so callers can't replace the items, but they can override the top
 * spacing, which precedes it. Each call makes a new block, which lets one page hold two lists with
 * different props. Only the first item has a subtitle and a picture.
 */
const articles = (props: object): BlockData => ({
  type: 'list',
  props: {
    topSpacing: 'large',
    ...props,
    data: [
      item('New Media Title', {
        subtitle: 'New Media Subtitle',
        image: fixedImage('still-waters'),
      }),
      item('Media Item 2'),
      item('Media Item 3'),
      item('Media Item 4'),
    ],
  },
});

/**
 * An array of a heading and its paragraph, so pages have to spread it into their blocks.
 */
const aboard = [text('Seven Months', { h1: true, bottomSpacing: 'small' }), text(crew)];

/**
 * Closes both pages and has to be spread as well. Its image asks for a width of 800 and so gets a
 * height of 450. The large top spacing of that image separates it from the list before it, which
 * has no bottom spacing in the article.
 */
const ending: BlockData[] = [
  {
    type: 'image',
    props: {
      imageUrl: fixedImage('people-in-darkness', 800),
      averageColor: '#a18b7a',
      topSpacing: 'large',
      bottomSpacing: 'large',
    },
  },
  text('Coming Home', { h1: true, bottomSpacing: 'small' }),
  text(wayHome, { bottomSpacing: 'small' }),
  {
    type: 'button',
    props: {
      title: 'Watch Live',
      topSpacing: 'small',
      bottomSpacing: 'large',
      action: browse,
    },
  },
];

/** The initial page of the page editor, with most kinds of blocks. */
export const editorTemplate: BlockPageFeed = {
  blocks: [
    ...lists({ pagedItems: wideItems(), items: wideItems(), itemsTextAlignment: 'center' }),
    picture,
    text(launch),
    articles({ bottomSpacing: 'large' }),
    {
      type: 'circleButtonRow',
      props: {
        topSpacing: 'large',
        bottomSpacing: 'large',
        buttons: [
          {
            type: 'default',
            title: 'Share',
            icon: 'share',
            action: { handler: 'share', shareUrl: shortLink, shareBody: 'Four people left today' },
          },
          {
            type: 'default',
            title: 'Save for later',
            icon: 'download',
            action: { handler: 'browser', contentUrl: webPage },
          },
        ],
      },
    },
    ...aboard,
    articles({ bottomSpacing: 'large', style: 'horizontal' }),
    ...ending,
  ],
};

/** An article with pictures and lists. */
export const sandboxData: BlockPageFeed = {
  blocks: [
    picture,
    text(launch),
    articles({ bottomSpacing: 'large', style: 'vertical' }),
    ...aboard,
    articles({ style: 'horizontal' }),
    ...ending,
  ],
};
