/*
 * Builds test pages for text, buttons and rows of round buttons. The text page goes through
 * headings, paragraphs and Markdown samples, with the sermon's title and description as its
 * material. The button pages vary one thing at a time, such as the spacing or the number of
 * buttons.
 */
import type { BlockPageFeed } from '~/blocks/BlockData';

import { text } from '../parts';
import { description, downloadButton, noteButton, shareButton, speaker, title } from '../sermon';

const markdown = (content: string, props?: object) => text(content, { markdown: true, ...props });

/**
 * Replacing a string changes its first occurrence only and does nothing when there is none. The
 * description must therefore keep these three phrases, or a style silently drops out of the
 * sample. The first step turns "has every reason" into "has **every** reason".
 */
const emphasised = description
  .replace('every', '**every**')
  .replace('bare', '*bare*')
  .replace('the stalls are empty', '~~the stalls are empty~~');

/** Pages don't support Markdown, so it shows as plain text. */
export const textTestPageData: BlockPageFeed = {
  blocks: [
    text(title, { h1: true, topSpacing: 'large' }),
    text(`August 23, 2014 • ${speaker}`, {
      subtitle: true,
      topSpacing: 'medium',
      bottomSpacing: 'large',
    }),
    text(description),
    text('Another title for good measure', { h1: true, topSpacing: 'large' }),
    text(`This paragraph has no top spacing. ${description}`, { body1: true }),
    markdown(emphasised),
    ...[1, 2, 3, 4, 5, 6].map(level => markdown(`${'#'.repeat(level)} Markdown H${level}`)),
    markdown('Testing a horizontal rule\n\n---\n\njust like this!'),
    markdown('> Write down the revelation\n>> and make it plain'),
    markdown(
      'Unordered\n+ Bread\n\t- Rye\n\t- Wheat\n\t\t* With seeds\n+ Soup\n\t- Lentils\n+ Fruit',
    ),
    markdown(
      '| Day | Time |\n| --- | --- |\n| Sunday | 9am |\n| Sunday | 11am |\n| Wednesday | 7pm |',
      {
        bottomSpacing: 'large',
      },
    ),
  ],
};

/** Some titles don't match the properties. The properties are right. */
export const buttonTestPageData: BlockPageFeed = {
  blocks: [
    { type: 'button', props: { title: 'Default' } },
    { type: 'button', props: { title: 'Secondary', topSpacing: 'small', secondary: true } },
    { type: 'button', props: { title: 'Top spacing: M', topSpacing: 'small' } },
    { type: 'button', props: { title: 'Top spacing: L', topSpacing: 'medium' } },
    { type: 'button', props: { title: 'Top spacing L + Bottom spacing L', topSpacing: 'large' } },
  ],
};

/**
 * One object stands for three buttons below, once alone and twice side by side.
 */
const note = noteButton('Default Button');
const threeButtons = [downloadButton, noteButton('Take a note'), shareButton()];

/**
 * Makes rows of one, two, three and four buttons. The last row repeats the download button, so two
 * of its buttons are equal.
 */
export const buttonGroupTestPageData: BlockPageFeed = {
  blocks: [[note], [note, note], threeButtons, [...threeButtons, downloadButton]].map(buttons => ({
    type: 'circleButtonRow',
    props: { topSpacing: 'large', buttons },
  })),
};
