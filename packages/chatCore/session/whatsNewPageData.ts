import type { BlockData } from '~/blocks/BlockData';

/** The blocks of a page about what is new in the chat. Without any, the page isn't shown. */
export const whatsNewPageData: BlockData[] = [];
