/*
 * Builds plain DOM elements for the first blocks of a page. `drawBlocks` looks up a function for
 * each block's type, which computes its layout from the `Place`, appends boxes to the parent and
 * says whether the block is complete. The first refusal ends the walk, because nothing below a
 * block of unknown height has a certain place. A section calls `drawBlocks` again for its own
 * blocks, with itself as the parent.
 */
import { getSchemeColors } from '~/kit/schemeColors';
import { calculateSpacing, getSpacing } from '~/kit/sizes/spacing';
import { WindowSizeMax } from '~/kit/sizes/windowSizes';
import { getTextStyle, type TextLook, withoutLook } from '~/kit/text/textStyle';
import { withoutOverrides } from '~/kit/text/withoutOverrides';
import type { Theme } from '~/kit/ThemeContext';
import { getRadiusForStyle } from '~/kit/tiles/getRadiusForStyle';
import { boxShadows, KitSpacing } from '~/kit/tokenValues';
import { isMargin } from '~/kit/utilities/margins';

import type { BlockData } from '../BlockData';
import { getBlockMargins } from '../blockStyle';
import {
  getBackdropLook,
  getGapBelow,
  posterLook,
} from '../components/MediaBannerBlock/bannerLook';

/**
 * Draws the beginning of a page without React, in the places that the blocks will have. Values of the
 * service become texts or single CSS values, never markup.
 */

type Css = { [name in keyof CSSStyleDeclaration]?: string | number };
type Fields = Record<string, any>;

/** Adds an element that is laid out like a `View`. Numbers are pixels. */
function addBox(parent: HTMLElement, css: Css) {
  const box = document.createElement('div');
  // `css` comes last so that a caller can replace these defaults. Without `flexShrink` the browser
  // could squeeze the boxes into the parent's height. It is a string because the loop below adds
  // "px" to numbers, which is also why callers pass an aspect ratio or a line limit as a string.
  const style = { display: 'flex', flexDirection: 'column', flexShrink: '0', ...css };
  for (const [name, value] of Object.entries(style))
    Object.assign(box.style, { [name]: typeof value === 'number' ? `${value}px` : value });
  parent.append(box);
  return box;
}

function addText(parent: HTMLElement, text: string, look: TextLook, theme: Theme, css: Css = {}) {
  const style = getTextStyle(look, { theme, colorForScheme: () => undefined });
  const box = addBox(parent, {
    display: 'block',
    whiteSpace: 'pre-wrap',
    ...(style as Css),
    ...css,
  });
  // The first letters with a direction decide whether the text runs from the right, as Arabic and
  // Hebrew do.
  box.dir = 'auto';
  box.textContent = withoutOverrides(text);
}

interface Place {
  parent: HTMLElement;
  /** The width of the page, or of the block around this one. */
  width: number;
  theme: Theme;
  /**
   * The following block, if there is one. Only the media banner needs it, for the gap below
   * itself.
   */
  next?: BlockData;
}

/** Draws a block. Returns false if it can't draw all of it. */
type Draw = (fields: Fields, place: Place) => boolean;

const spacings = ['topSpacing', 'bottomSpacing', 'horizontalSpacing'];

/** Whether all fields with a value are known. Another one could change the layout. */
const hasOnly = (known: string[], fields: Fields) =>
  Object.keys(fields).every(name => !fields[name] || [...spacings, ...known].includes(name));

/**
 * Uses `??` so that a spacing of 0 counts as a value. Only a missing one is calculated from the
 * width.
 */
const edgeOf = ({ horizontalSpacing }: Fields, width: number) =>
  getSpacing(horizontalSpacing) ?? calculateSpacing(width);

/**
 * Holds only what differs from "left", which `drawText` uses for other values.
 */
const textAligns: { [align in string]?: string } = {
  center: 'center',
  end: 'right',
  right: 'right',
};

/**
 * Decides before it adds a box, so a refused text leaves nothing behind in the parent.
 */
const drawText: Draw = (fields, { parent, width, theme }) => {
  const { content = '', numberOfLines = 4, align = fields.center ? 'center' : 'start' } = fields;
  const known = ['content', 'numberOfLines', 'align', 'name', 'action', 'expandable'];
  // `hasOnly` ignores fields without a value, but the second check looks at names alone, so even a
  // margin of 0 refuses the text.
  const isSimple = hasOnly(known, withoutLook(fields)) && !Object.keys(fields).some(isMargin);
  if (!isSimple || typeof content !== 'string') return false;

  const edge = edgeOf(fields, width);
  const box = addBox(parent, {
    ...getBlockMargins(fields),
    paddingLeft: edge,
    paddingRight: edge,
  });
  // The line limit works only with this `display`, the vertical orientation and hidden overflow
  // together. A `numberOfLines` of 0 becomes "none", so the text isn't cut.
  addText(box, content, fields, theme, {
    display: '-webkit-box',
    webkitBoxOrient: 'vertical',
    webkitLineClamp: String(numberOfLines || 'none'),
    overflow: 'hidden',
    textAlign: textAligns[align] ?? 'left',
  });
  return true;
};

const drawImage: Draw = (fields, { parent, width }) => {
  const { width: imageWidth = 320, height: imageHeight = 113, averageColor = '#FFFFFF' } = fields;
  // Such an image may be narrower than the page, and only one that fills the width is drawn here.
  if (fields.align || fields.containerStyle) return false;
  const edge = edgeOf(fields, width);
  // The radius depends on the shown size. With a width of 900 and an edge of 48 this is 804, and
  // the default 320 by 113 gives a height of about 284.
  const shownWidth = width - 2 * edge;
  const aspectRatio = fields.aspectRatio ?? imageWidth / imageHeight;
  addBox(parent, {
    ...getBlockMargins(fields),
    marginLeft: edge,
    marginRight: edge,
    aspectRatio: String(aspectRatio),
    borderRadius: getRadiusForStyle(fields.imageRadius, shownWidth, shownWidth / aspectRatio),
    backgroundColor: averageColor,
  });
  return true;
};

const drawMediaBanner: Draw = (fields, { parent, width, theme, next }) => {
  const { averageColor = '#FFFFFF', vibrantColor = '#FFFFFF', posterAspectRatio = 1.75 } = fields;
  const { fill } = getSchemeColors(theme);
  // With a width of 900 and an edge of 48 the poster is 804 wide and, at the default ratio of
  // 1.75, about 459 high.
  const posterWidth = width - 2 * edgeOf(fields, width);
  const { tint, shade, bottom } = getBackdropLook(vibrantColor || fill, theme);
  const banner = addBox(parent, { position: 'relative', marginBottom: getGapBelow(next) });
  // The shade is added after the tint and so covers it. The poster follows and has a position too,
  // because the browser would otherwise paint it below both.
  for (const backgroundColor of [tint, shade])
    addBox(banner, { position: 'absolute', top: 0, right: 0, bottom, left: 0, backgroundColor });
  addBox(banner, {
    ...posterLook,
    position: 'relative',
    width: posterWidth,
    height: posterWidth / posterAspectRatio,
    boxShadow: boxShadows.xl,
    backgroundColor: averageColor || fill,
  });
  return true;
};

const drawSection: Draw = (fields, { parent, width, theme }) => {
  const { title, blocks = [] } = fields;
  if (!hasOnly(['title', 'blocks'], fields)) return false;
  const isSmall = window.innerWidth <= WindowSizeMax.Small;
  const edge = isSmall ? 0 : edgeOf(fields, width);
  const section = addBox(parent, {
    ...getBlockMargins(fields),
    marginLeft: edge,
    marginRight: edge,
  });
  if (title) {
    const heading = addBox(section, { paddingLeft: KitSpacing.l });
    const { text } = getSchemeColors(theme);
    addText(heading, title, { color: text, bold: true, fontSize: 20 }, theme);
  }
  // Measured after the margins have taken effect, so nested blocks calculate their edges from the
  // section's width. This needs a parent that is in the document already.
  const place = { parent: section, width: section.getBoundingClientRect().width, theme };
  // One nested block that can't be drawn makes the section incomplete and ends the walk on the
  // page too, but what was drawn up to there stays.
  return drawBlocks(blocks, place) === blocks.length;
};

const drawings: { [type in string]?: Draw } = {
  text: drawText,
  image: drawImage,
  mediaBanner: drawMediaBanner,
  section: drawSection,
};

/** Draws blocks until one has no certain place. Returns how many it could draw whole. */
export function drawBlocks(blocks: readonly BlockData[], place: Omit<Place, 'next'>) {
  // `findIndex` draws as it searches and stops at the first block that is refused or has no
  // drawing. For the types text, icon, text it draws one block and returns 1.
  const end = blocks.findIndex(({ type, props = {} }, index) => {
    // A default in a destructuring replaces `undefined` but not `null`, so without this step an
    // `averageColor` of `null` would not become white.
    const given = Object.entries(props).filter(([, value]) => value !== null);
    const fields = Object.fromEntries(given);
    return !drawings[type]?.(fields, { ...place, next: blocks[index + 1] });
  });
  // A result of -1 means that no block was refused, which is also the case for an empty list.
  return end < 0 ? blocks.length : end;
}
