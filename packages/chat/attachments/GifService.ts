import { getEnvironment } from '~/kit/environment';
import { base64Decode } from '~/kit/utilities/links';

import { shuffleArray } from '../shuffleArray';

interface GifRecord {
  media_formats: { tinygif: { url: string } };
}

/** A service outside the platform. It gets neither tokens nor headers of ours. */
async function request<Result>(operation: string, query: string, signal?: AbortSignal) {
  const { tenorBaseUrl, encodedTenorApiKey } = getEnvironment();
  const key = encodeURIComponent(base64Decode(encodedTenorApiKey ?? ''));
  const url = `${tenorBaseUrl}${operation}?${query}key=${key}&limit=30&contentfilter=high`;
  const response = await fetch(url, { signal });
  if (!response.ok) throw new Error(`The GIF service answered with ${response.status}`);
  const { results } = await response.json();
  return results as Result[];
}

/** Resolves to the addresses of GIFs. */
export async function searchGifs(text: string, signal?: AbortSignal) {
  const found = await request<GifRecord>('search', `q=${encodeURIComponent(text)}&`, signal);
  return found.map(({ media_formats }) => media_formats.tinygif.url);
}

/** GIFs for what many people search at the moment, in random order. */
export async function fetchTrendingGifs(signal?: AbortSignal) {
  const terms = await request<string>('trending_terms', '', signal);
  const results = await Promise.allSettled(terms.map(term => searchGifs(term, signal)));
  const found = results.flatMap(result => (result.status === 'fulfilled' ? result.value : []));
  if (!found.length && terms.length) throw new Error('No trending GIF could be loaded');
  return shuffleArray([...new Set(found)]);
}
