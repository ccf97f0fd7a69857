export const bibleConstants = {
  /** The sources of Bible texts. */
  api: { BIBLE_GATEWAY: 'biblegateway' },
};

/** The module command that opens the reading plan instead of the chapters. */
export const COMMAND_NAVIGATE_READING_PLAN = 'navigate_reading_plan';
