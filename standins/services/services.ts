import { accounts } from './accounts.ts';
import { analytics } from './analytics.ts';
import { assignments } from './assignments.ts';
import { bible, bibleAudio } from './bible/bible.ts';
import { churchSite } from './church-site.ts';
import { crashReports } from './crash-reports.ts';
import { embeddedPages } from './embedded-pages.ts';
import { authProviders } from './feeds/auth-providers.ts';
import { favorites } from './feeds/favorites.ts';
import { feeds } from './feeds/feeds.ts';
import { profile } from './feeds/profile.ts';
import { setup } from './feeds/setup.ts';
import { flags } from './flags.ts';
import type { Service } from './http/service.ts';
import { images } from './images/images.ts';
import { live } from './live.ts';
import { mediaFiles } from './media-files.ts';
import { mediaPlays } from './media-plays.ts';
import { media } from './media.ts';
import { search } from './search/search.ts';
import { oneTimeCodes } from './sign-in/one-time-codes.ts';
import { providerPages } from './sign-in/provider-pages.ts';
import { recaptcha } from './sign-in/recaptcha.ts';
import { sessions } from './sign-in/sessions.ts';
import { tags } from './tags.ts';
import { tokens } from './tokens.ts';

/** All services that the server offers. To add one, write a file and add a line here. */
export const services: Service[] = [
  accounts,
  analytics,
  assignments,
  authProviders,
  bible,
  bibleAudio,
  churchSite,
  crashReports,
  embeddedPages,
  favorites,
  feeds,
  flags,
  images,
  live,
  media,
  mediaFiles,
  mediaPlays,
  oneTimeCodes,
  profile,
  providerPages,
  recaptcha,
  search,
  sessions,
  setup,
  tags,
  tokens,
];
