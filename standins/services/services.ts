import { accounts } from './accounts.ts';
import { analytics } from './analytics.ts';
import { favorites } from './feeds/favorites.ts';
import { feeds } from './feeds/feeds.ts';
import { flags } from './flags.ts';
import type { Service } from './http/service.ts';
import { images } from './images/images.ts';
import { live } from './live.ts';
import { media } from './media.ts';
import { mediaFiles } from './media-files.ts';
import { search } from './search/search.ts';
import { setup } from './feeds/setup.ts';
import { tags } from './tags.ts';
import { tokens } from './tokens.ts';

/** Every service that runs. A new one is a file of its own and a line here. */
export const services: Service[] = [
  accounts,
  analytics,
  favorites,
  feeds,
  flags,
  images,
  live,
  media,
  mediaFiles,
  search,
  setup,
  tags,
  tokens,
];
