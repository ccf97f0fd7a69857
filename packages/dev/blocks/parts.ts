/*
 * Supplies the pictures, links, actions and blocks from which the sample pages are built. Larger
 * parts rest on smaller ones: items become lists of items, and these go into the run of blocks
 * that shows each kind of list. Some constants are computed by calling the builders above them
 * while the module loads, so those builders must stay declared first.
 */
import type { BlockData } from '~/blocks/BlockData';
import { getEnvironment } from '~/kit/environment';
import type { ShellAction } from '~/kit/ShellAction';

/** Parts that several sample pages share. */

const { imagesHost } = getEnvironment();

/** The URL template of a picture, which is requested in the width of its view. */
export const wideImage = (id: string) => `${imagesHost}/image.jpg?id=${id}&w={width}`;

/** The URL of a picture that has the same size on every screen. */
export const fixedImage = (id: string, width = 640) =>
  `${imagesHost}/image.jpg?id=${id}&w=${width}&h=${Math.round((width * 9) / 16)}`;

/**
 * Keep the final slash: the button on the media page appends "contact" directly to it.
 */
export const webPage = 'https://www.example.org/';

export const shortLink = 'https://go.example.org/gathering';

export const browse: ShellAction = { handler: 'browser', contentUrl: webPage, style: 'internal' };

export const openPage: ShellAction = {
  handler: 'blockPage',
  url: 'https://pages.example.org/list/00000000-0000-0000-0000-000000000000.json',
};

export const more = { title: 'More', action: openPage };

/**
 * The props follow the content, so a content key among them would replace the first argument.
 */
export const text = (content: string, props?: object): BlockData => ({
  type: 'text',
  props: { content, ...props },
});

export const heading = (content: string) =>
  text(content, { h1: true, topSpacing: 'large', bottomSpacing: 'large' });

/** An item of a list. A press opens a web page. */
export const item = (title: string, fields?: object) => ({ title, ...fields, action: browse });

/**
 * The fields can override the subtitle, but not the action, which item sets last.
 */
const first = (fields: object) =>
  item('New Media Title', { subtitle: 'New Media Subtitle', ...fields });

/**
 * The given fields go to the first item only and may replace its picture. Each call returns a new
 * array, so two lists never share their items.
 */
export const wideItems = (firstFields?: object) => [
  first({ image: wideImage('still-waters'), ...firstFields }),
  item('Media Item 2', { image: wideImage('ordinary-saints') }),
  item('Media Item 3', { image: wideImage('the-long-way-home') }),
  item('Media Item 4', { image: wideImage('songs-for-the-road') }),
  item('Media Item 5', { image: wideImage('kitchen-table') }),
];

/**
 * Covers three cases of a picture: a fixed size of 640 by 360, a template with an open width, and
 * none at all. This array is built once and is the same object in every result of lists.
 */
export const rowItems = [
  first({ image: fixedImage('still-waters') }),
  item('Media Item 2', { image: wideImage('ordinary-saints') }),
  item('Media Item 3', { subtitle: 'With a missing image' }),
];

/**
 * The given props win over these defaults, even when their value is undefined. Without an
 * itemsTextAlignment, the second list thus loses the vertical alignment 'end' instead of keeping
 * it. Its pagingEnabled: false turns the paged tiles into a plain row in the same way.
 */
const pagedTiles = (props: object): BlockData => ({
  type: 'list',
  props: {
    title: 'Test',
    listStyle: 'grid',
    itemStyle: 'wide',
    horizontal: true,
    pagingEnabled: true,
    textPosition: 'overlay',
    textAlignmentHorizontal: 'center',
    textAlignmentVertical: 'end',
    indicatorRadius: 'small',
    horizontalSpacing: 'medium',
    bottomSpacing: 'large',
    more,
    ...props,
  },
});

/** An image, and the kinds of lists: tiles in pages, tiles in a row, and rows of text. */
export const lists = (options: {
  /**
   * Shown in the list with paging.
   */
  pagedItems: object[];
  /**
   * Shown in the list without paging.
   */
  items: object[];
  /**
   * Sets the vertical alignment of the text, and only in the list without paging.
   */
  itemsTextAlignment?: 'center';
}): BlockData[] => [
  {
    type: 'image',
    props: {
      imageUrl: wideImage('sunday-gathering'),
      averageColor: '#CCCCFF',
      horizontalSpacing: 'medium',
      topSpacing: 'medium',
      bottomSpacing: 'large',
      imageRadius: 'medium',
      title: 'Image Block Title',
      subtitle: 'Image Block Subtitle',
      action: { handler: 'internalBrowser', url: webPage },
    },
  },
  heading('Horizontal List w/ Paging'),
  {
    type: 'actionRow',
    props: {
      title: 'Action Row',
      actionTitle: 'View all',
      horizontalSpacing: 'medium',
      action: openPage,
    },
  },
  pagedTiles({ data: options.pagedItems }),
  heading('Horizontal List'),
  pagedTiles({
    pagingEnabled: false,
    textAlignmentVertical: options.itemsTextAlignment,
    indicatorRadius: 'medium',
    data: options.items,
  }),
  heading('Vertical List'),
  {
    type: 'actionRow',
    props: {
      title: 'Recent',
      actionTitle: 'View all',
      horizontalSpacing: 'medium',
      action: openPage,
    },
  },
  {
    type: 'list',
    props: {
      listStyle: 'rows',
      itemStyle: 'square',
      indicatorRadius: 'circle',
      marginsEnabled: true,
      bottomSpacing: 'large',
      more,
      data: rowItems,
    },
  },
];

/** A setting of a user, as the services store it. */
export const setting = (feature: string, tovid: string, value?: string, defaultValue?: string) => ({
  type: 'string',
  feature,
  tovid,
  value,
  defaultValue,
});
