/**
 * Writes the kit's icons, from three free icon sets and a few drawings of our own. Run it after a
 * change in this file: `node_modules/.bin/node scripts/icons.ts`.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';

import { createElement } from 'react';
import { renderToStaticMarkup } from 'react-dom/server';

import { root } from './project.ts';

/**
 * An ES module has no require of its own. This one resolves packages from the place of this
 * script.
 */
const require = createRequire(import.meta.url);
const cards = require('react-svg-credit-card-payment-icons/icons/flat');
const plainCards = require('react-svg-credit-card-payment-icons/icons/mono');

/**
 * One icon on its way from its source to the JSON files. All sources are brought into this form,
 * so the code that writes them need not know where a drawing came from.
 */
interface Drawing {
  /** If it is missing, the drawing always has the same size. */
  viewBox?: string;
  /**
   * The markup inside the svg element, without the element itself. Attributes of the outer tag,
   * such as a fill, are therefore lost, except for the viewBox.
   */
  shapes: string;
  /**
   * Decides which file gets the shapes: cards.json if it is true, otherwise drawings.json.
   */
  isCard?: boolean;
}

/**
 * Takes an SVG apart with regular expressions. It expects a viewBox in double quotes and each
 * title on a single line.
 */
function fromSvg(svg: string): Drawing {
  // Removes three things: all up to the end of the opening svg tag, including an XML declaration,
  // then titles, then the closing tag. For example, <svg viewBox="0 0 24 24"><title>A</title><path
  // d="M0 0"/></svg> becomes <path d="M0 0"/>.
  const shapes = svg.replace(/^[^]*?<svg[^>]*>|<title>.*?<\/title>|<\/svg>\s*$/g, '');
  // Without a viewBox the match is null and this throws, which ends the script before it has
  // written a file.
  return { viewBox: /viewBox="([^"]+)"/.exec(svg)![1], shapes: shapes.replaceAll(' />', '/>') };
}

/**
 * Takes the folder first and returns a function of the name, so each icon set needs its folder
 * only once. A misspelled name throws when the file is read, before any output is written.
 */
const fromPackage = (folder: string) => (name: string) =>
  fromSvg(readFileSync(join(root, 'node_modules', folder, `${name}.svg`), 'utf8'));

const common = fromPackage('@mdi/svg/svg');
const brand = fromPackage('simple-icons/icons');

/**
 * These packages export React components instead of SVG files, so each one is rendered to plain
 * markup first and then goes through the same steps as a file. The mark isCard is added here, so a
 * new card needs no further setting.
 */
const fromComponents = (set: typeof cards) => (name: string) => ({
  ...fromSvg(renderToStaticMarkup(createElement(set[name]))),
  isCard: true,
});

/**
 * Both card sets get the mark, so the shapes of the plain cards go to cards.json as well.
 */
const card = fromComponents(cards);
const plainCard = fromComponents(plainCards);

/** The letters of our name, 11 points high, each with its width. */
const letters: Record<string, [width: number, outline: string]> = {
  Q: [
    12,
    'M6 0a5.5 5.5 0 1 0 3.3 9.9L10.6 11h1.9L10.4 8.8A5.5 5.5 0 0 0 6 0ZM6 2a3.5 3.5 0 0 1 3 5.3L7.7 6H5.8l2 2.5A3.5 3.5 0 1 1 6 2Z',
  ],
  U: [10, 'M0 0h2v6a3 3 0 0 0 6 0V0h2v6A5 5 0 0 1 0 6Z'],
  E: [9, 'M0 0h9v2H2v2.5h6v2H2V9h7v2H0Z'],
  N: [10, 'M0 11V0h2.2L8 7.6V0h2v11H7.8L2 3.4V11Z'],
  T: [10, 'M0 0h10v2H6v9H4V2H0Z'],
  R: [10, 'M0 11V0h6a3.6 3.6 0 0 1 1.2 7L10 11H7.6L5 7.2H2V11ZM2 2v3.2h4A1.6 1.6 0 0 0 6 2Z'],
  A: [11, 'M0 11 4.4 0h2.2L11 11H8.8L7.7 8.3H3.3L2.2 11ZM4.1 6.3h2.8L5.5 2.8Z'],
};

/**
 * Sets a word in the outlines above and spreads the letters evenly, so that the first starts at 0
 * and the last ends at the given width. Each character needs an entry in letters, otherwise this
 * throws.
 */
function wordmark(word: string, width: number): Drawing {
  const drawn = [...word].map(letter => letters[letter]);
  // The space left for the gaps. QUENTERRA has letters with a total width of 91, so a width of 122
  // leaves 31, which is 3.875 for each of its 8 gaps.
  const free = width - drawn.reduce((sum, [letterWidth]) => sum + letterWidth, 0);
  let x = 0;
  const shapes = drawn.map(([letterWidth, outline]) => {
    // Only the written number is rounded. The running x keeps its full precision, so rounding
    // errors don't add up: U starts at 15.875, written as 15.88, and the next letter at exactly
    // 29.75. Number also drops trailing zeros, as in 56.5 for the T.
    const place = Number(x.toFixed(2));
    x += letterWidth + free / (word.length - 1);
    return `<path fill-rule="evenodd" transform="translate(${place})" d="${outline}"/>`;
  });
  // The height is that of the outlines, so the drawing has no margin on any side.
  return { viewBox: `0 0 ${width} 11`, shapes: shapes.join('') };
}

/**
 * Only the inner markup is taken, because it is placed within another drawing below. Scaled by
 * 2.83, its 24 units become about 68, which leaves a margin of 14 on each side of the 96 units of
 * the logo.
 */
const adultAndChild = common('human-male-child').shapes;

/**
 * A drawing listed here reaches the output only through an entry in icons. Those without a viewBox
 * are written with an empty one, which tells them apart from icons of the default size.
 */
const own: Record<string, Drawing> = {
  'checkin-logo': {
    shapes: `<rect width="96" height="96" rx="24" fill="#4f63ff"/><g fill="#fff" transform="translate(14 14) scale(2.83)">${adultAndChild}</g>`,
  },
  'map-pin': {
    shapes:
      '<path fill-rule="evenodd" d="M10.19 1A7.19 7.19 0 0 0 3 8.19c0 4.9 5.1 9.1 7.19 10.78 2.09-1.68 7.19-5.88 7.19-10.78A7.19 7.19 0 0 0 10.19 1Zm0 1.8a5.39 5.39 0 0 1 5.39 5.39c0 3.4-3.2 6.6-5.39 8.39C8 14.79 4.8 11.59 4.8 8.19a5.39 5.39 0 0 1 5.39-5.39Zm0 3.59a1.8 1.8 0 1 0 0 3.6 1.8 1.8 0 0 0 0-3.6Z"/>',
  },
  'plus-large': {
    shapes:
      '<path d="M6 .3a.9.9 0 0 1 .9.9v3.9h3.9a.9.9 0 0 1 0 1.8H6.9v3.9a.9.9 0 0 1-1.8 0V6.9H1.2a.9.9 0 0 1 0-1.8h3.9V1.2A.9.9 0 0 1 6 .3Z"/>',
  },
  'quenterra-logo': wordmark('QUENTERRA', 122),
};

/**
 * The keys are the names in the JSON files, and their order here is the order there. Several names
 * may share a source, such as add, add-s and plus, and each then gets its own copy of the shapes.
 * The whole table is built before the first file is written, so a wrong source name leaves the old
 * files as they were.
 */
const icons: Record<string, Drawing> = {
  action: common('dots-vertical'),
  'action-h': common('dots-horizontal'),
  add: common('plus'),
  'add-person': common('account-plus'),
  'add-s': common('plus'),
  admin: common('shield-account'),
  allergies: common('peanut'),
  'american-express': card('Amex'),
  apple: brand('apple'),
  'arrow-down-android': common('menu-down'),
  'arrow-menu-left': common('menu-left'),
  'arrow-menu-right': common('menu-right'),
  'arrow-left': common('arrow-left'),
  'arrow-right': common('chevron-right'),
  'arrow-down': common('chevron-down'),
  'back-ios': common('chevron-left'),
  'icon-back-arrow': common('arrow-left'),
  bank: common('bank'),
  backspace: common('backspace'),
  'bar-back-android': common('arrow-left'),
  'bar-menu': common('menu'),
  'bar-search': common('magnify'),
  bible: common('book-cross'),
  block: common('cancel'),
  bolt: common('lightning-bolt'),
  calendar: common('calendar'),
  'calendar-add': common('calendar-plus'),
  'calendar-cancel': common('calendar-remove'),
  camera: common('camera'),
  card: common('credit-card'),
  channel: common('pound'),
  chat: common('forum'),
  check: common('check'),
  'checkin-logo': own['checkin-logo'],
  'check-circle': common('check-circle-outline'),
  'check-circle-fill': common('check-circle'),
  'chevron-left': common('chevron-left'),
  'chevron-right': common('chevron-right'),
  'chevron-down': common('chevron-down'),
  'circle-outline-messages': common('message-outline'),
  classroom: common('google-classroom'),
  clock: common('clock-outline'),
  close: common('close'),
  'completed-circle': common('check-circle'),
  'completed-circle-sm': common('check-circle'),
  cone: common('traffic-cone'),
  copy: common('content-copy'),
  copyright: common('copyright'),
  delete: common('trash-can'),
  'diners-club-card': card('Diners'),
  disconnected: common('cloud-off-outline'),
  'discover-card': card('Discover'),
  discover: common('compass'),
  download: common('download'),
  edit: common('pencil'),
  'edit-alt': common('square-edit-outline'),
  email: common('email'),
  emoji: common('emoticon'),
  'emoji-add': common('emoticon-plus-outline'),
  event: common('calendar-star'),
  'icons-event': common('calendar-star'),
  'eye-slash': common('eye-off'),
  eye: common('eye'),
  facebook: brand('facebook'),
  feedback: common('message-alert'),
  file: common('file'),
  'file-audio': common('file-music'),
  'file-csv': common('file-delimited'),
  'file-file': common('file'),
  'file-pdf': common('file-pdf-box'),
  'file-text': common('file-document'),
  'file-video': common('file-video'),
  'file-zip': common('folder-zip'),
  flag: common('flag'),
  'forward-ios': common('chevron-right'),
  fullscreen: common('fullscreen'),
  'fullscreen-exit': common('fullscreen-exit'),
  fund: common('piggy-bank'),
  dollar: common('currency-usd'),
  gif: common('file-gif-box'),
  give: common('hand-heart'),
  google: brand('google'),
  group: common('account-group'),
  heart: common('heart'),
  help: common('help-circle'),
  home: common('home'),
  image: common('image'),
  'image-library': common('image-multiple'),
  info: common('information'),
  'jcb-card': card('Jcb'),
  key: common('key'),
  'leave-channel': common('exit-to-app'),
  linked: common('link-variant'),
  listen: common('headphones'),
  live: common('broadcast'),
  location: common('map-marker'),
  'not-filled-location': common('map-marker-outline'),
  lock: common('lock'),
  'lock-open': common('lock-open'),
  login: common('login'),
  logout: common('logout'),
  laptop: common('laptop'),
  'map-pin': own['map-pin'],
  mastercard: card('Mastercard'),
  media: common('play-box-multiple'),
  megaphone: common('bullhorn'),
  message: common('message-text'),
  messaging: common('message-processing'),
  microphone: common('microphone'),
  'minus-circle': common('minus-circle'),
  'mobile-app': common('cellphone'),
  notes: common('note-text'),
  notifications: common('bell'),
  'notifications-off': common('bell-off'),
  'now-playing': common('equalizer'),
  pause: common('pause'),
  people: common('account-multiple'),
  person: common('account'),
  'person-circle': common('account-circle'),
  phone: common('phone'),
  play: common('play'),
  'play-circle': common('play-circle'),
  pledge: common('handshake'),
  'plus-circle': common('plus-circle-outline'),
  'square-plus': common('plus-box'),
  'plus-large': own['plus-large'],
  plus: common('plus'),
  minus: common('minus'),
  'playback-speed': common('play-speed'),
  poll: common('poll'),
  prayer: common('hands-pray'),
  printer: common('printer'),
  publish: common('publish'),
  'push-notification': common('bell-ring'),
  'qr-code': common('qrcode'),
  registration: common('clipboard-text'),
  'remove-s': common('close'),
  remove: common('close-circle'),
  repeat: common('repeat'),
  replay: common('replay'),
  reply: common('reply'),
  restart: common('restart'),
  resume: common('play-outline'),
  search: common('magnify'),
  'seek-forward': common('fast-forward'),
  'seek-backward': common('rewind'),
  send: common('send'),
  settings: common('cog'),
  'settings-filter': common('tune'),
  share: common('export-variant'),
  'share-android': common('share-variant'),
  'shield-check': common('shield-check'),
  'skip-backward-10': common('rewind-10'),
  'skip-backward-15': common('rewind-15'),
  'skip-forward-10': common('fast-forward-10'),
  'skip-forward-15': common('fast-forward-15'),
  smile: common('emoticon-happy'),
  subtitles: common('subtitles'),
  sun: common('white-balance-sunny'),
  favorites: common('star'),
  thread: common('comment-multiple'),
  'unionpay-card': card('UnionPay'),
  unlink: common('link-variant-off'),
  upload: common('upload'),
  user: common('account'),
  'user-round-outlined': common('account-circle-outline'),
  'user-search': common('account-search'),
  'user-add': common('account-plus'),
  visa: card('Visa'),
  volume: common('volume-high'),
  'volume-partial': common('volume-medium'),
  mute: common('volume-off'),
  wave: common('hand-wave'),
  'quenterra-logo': own['quenterra-logo'],
  'indicator-protector': common('shield-star'),
  'x-logo': brand('x'),
  'amex-flat': plainCard('Amex'),
  'mastercard-flat': plainCard('Mastercard'),
  'visa-flat': plainCard('Visa'),
  'discover-flat': plainCard('Discover'),
  'jcb-flat': plainCard('Jcb'),
  'diners-flat': plainCard('Diners'),
  'unionpay-flat': plainCard('UnionPay'),
};

/** Makes the ids of gradients unique, because several icons on a page may have the same ids. */
const withUniqueIds = (name: string, shapes: string) =>
  shapes.replace(/(id="|url\(#|href="#)/g, `$1${name}-`);

/**
 * Replaces the whole file, so an icon removed from the table also disappears from the output. The
 * folder must exist already.
 */
const write = (file: string, content: object) =>
  writeFileSync(join(root, 'packages/kit/icons', file), `${JSON.stringify(content, null, 2)}\n`);

/**
 * Returns a pair for Object.fromEntries and leaves out the viewBox, which is in drawings.json for
 * cards too. Definitions and references get the same prefix and still match: in visa, id="a"
 * becomes id="visa-a" and url(#a) becomes url(#visa-a).
 */
const shapesOf = ([name, { shapes }]: [string, Drawing]) => [name, withUniqueIds(name, shapes)];

/**
 * Both files come from this one list, so each name in cards.json also has an entry in
 * drawings.json.
 */
const entries = Object.entries(icons);

// payment cards are larger than all other icons together, so they load only when one is shown
write('cards.json', Object.fromEntries(entries.filter(([, { isCard }]) => isCard).map(shapesOf)));

// Lists every icon, so that the size of a card is known before its shapes are loaded. A viewBox of
// 0 0 24 24 is left out as the default, a missing one becomes an empty string, and another is
// kept, such as 0 0 122 11 for quenterra-logo. Whatever reads this file must tell these three
// cases apart. Spreading false adds no key, so an entry for a card has no shapes at all.
write(
  'drawings.json',
  Object.fromEntries(
    entries.map(([name, { viewBox, shapes, isCard }]) => [
      name,
      {
        ...(viewBox !== '0 0 24 24' && { viewBox: viewBox ?? '' }),
        ...(!isCard && { shapes: withUniqueIds(name, shapes) }),
      },
    ]),
  ),
);
