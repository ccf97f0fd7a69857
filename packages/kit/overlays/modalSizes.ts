/** The width of a card in the middle of a large screen. */
export const MIN_MODAL_WIDTH = 620;

/** The height of the strip that holds the close button of a card. */
export const HEADER_FOOTER_HEIGHT = 44;
