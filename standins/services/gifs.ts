/*
 * Answers GIF searches with pictures that are drawn on request. A search compares the text with
 * the words of the motifs and returns one URL per background colour for each match. The file route
 * draws the picture from the emoji and the number in that URL alone, so nothing is stored between
 * the two requests. The key is checked for the terms and the search, but not for the pictures.
 */
import { HttpError } from './http/http-error.ts';
import type { Service, ServiceRequest } from './http/service.ts';
import { svg } from './images/svg.ts';

/** What the pictures show, with the words that find them. */
const motifs = {
  '🎉': 'party celebrate hooray yay',
  '👏': 'clap bravo well done yay',
  '🙏': 'pray amen thank you please',
  '🙌': 'praise hallelujah hooray amen',
  '❤️': 'love heart thank you',
  '🤗': 'hug love welcome',
  '😂': 'laugh funny',
  '👋': 'hello good morning bye welcome',
  '☕': 'coffee good morning',
  '🥗': 'salad dinner food',
  '🎂': 'cake birthday party food',
  '🕊️': 'peace amen',
};

/**
 * Each term occurs in the words of at least one motif, so it has results. Keep that true when
 * changing either list.
 */
const trendingTerms = ['good morning', 'thank you', 'amen', 'yay'];
const colours = ['#f6c453', '#7bb9a6', '#e58f7b', '#8fa9d8'];
/**
 * Width and height. With three sizes and four colours, look 3 has the fourth colour but the first
 * size again, 240 by 160.
 */
const sizes = [
  [240, 160],
  [200, 200],
  [180, 240],
];

/** The search of the GIF service. Its key is "standins". */
export const gifs: Service = {
  routes: {
    'GET /gifs/v2/trending_terms': request => {
      checkKey(request);
      return { body: { results: trendingTerms } };
    },

    'GET /gifs/v2/search': request => {
      checkKey(request);
      const text = (request.query.get('q') ?? '').toLowerCase();
      // Compares with the whole word string, so "good mor" already finds 👋 and ☕, and a phrase
      // must occur in this order. Without `q` the text is empty and all motifs match.
      const found = Object.entries(motifs).filter(([, words]) => words.includes(text));
      const results = found.flatMap(([emoji]) =>
        colours.map((_, look) => {
          // The emoji is percent-encoded to fit in a path segment. `look` is the index of the
          // colour.
          const url = `{origin}/gifs/files/${encodeURIComponent(emoji)}/${look}.gif`;
          return { media_formats: { tinygif: { url } } };
        }),
      );
      // "amen" matches three motifs, which gives 3 × 4 = 12 results. Without `q` there are 48, and
      // the default limit keeps the first 20, from five motifs.
      return { body: { results: results.slice(0, Number(request.query.get('limit') ?? 20)) } };
    },

    /** An animated SVG instead of a GIF: browsers ignore the extension and use the content type. */
    'GET /gifs/files/:emoji/:look.gif': ({ params }) => {
      const look = Number(params.look);
      const [width, height] = sizes[look % sizes.length];
      return {
        headers: { 'content-type': 'image/svg+xml' },
        body: draw(params.emoji, look, width, height),
      };
    },
  },
};

function checkKey({ query }: ServiceRequest) {
  if (query.get('key') !== 'standins') throw new HttpError(403, 'The key is not valid.');
}

/**
 * Higher looks pulse more slowly: look 0 takes 0.8 s, look 3 takes 1.4 s. `<` and `&` are removed
 * from the text because they would start a tag or an entity in the SVG.
 */
const draw = (emoji: string, look: number, width: number, height: number) => svg`
  <svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">
    <rect width="100%" height="100%" fill="${colours[look % colours.length]}"/>
    <text x="50%" y="50%" font-size="72" text-anchor="middle" dominant-baseline="central">
      ${emoji.replace(/[<&]/g, '')}
      <animate attributeName="font-size" values="64;88;64" dur="${0.8 + look / 5}s" repeatCount="indefinite"/>
    </text>
  </svg>`;
