import { accounts } from './accounts.ts';
import { analytics } from './analytics.ts';
import { assignments } from './assignments.ts';
import { bible, bibleAudio } from './bible/bible.ts';
import { builder } from './builder.ts';
import { channels } from './chat/channels.ts';
import { chatClient } from './chat/chat-client.ts';
import { chat } from './chat/chat.ts';
import { chatFiles } from './chat/files.ts';
import { groupClient } from './chat/group-client.ts';
import { linkPreviews } from './chat/link-previews.ts';
import { checkIns } from './check-in/check-ins.ts';
import { events } from './check-in/events.ts';
import { households } from './check-in/households.ts';
import { kiosks, kioskTokens } from './check-in/kiosks.ts';
import { labelTemplates } from './check-in/label-templates.ts';
import { stations, stationSites } from './check-in/stations.ts';
import { churchSite } from './church-site.ts';
import { crashReports } from './crash-reports.ts';
import { embeddedPages } from './embedded-pages.ts';
import { account } from './feeds/account.ts';
import { authProviders } from './feeds/auth-providers.ts';
import { eventPages } from './feeds/event-pages.ts';
import { favorites } from './feeds/favorites.ts';
import { feeds } from './feeds/feeds.ts';
import { menu } from './feeds/menu.ts';
import { profile } from './feeds/profile.ts';
import { setup } from './feeds/setup.ts';
import { flags } from './flags.ts';
import { gifs } from './gifs.ts';
import { donations } from './giving/donations.ts';
import { payments } from './giving/payments.ts';
import { pledges } from './giving/pledges.ts';
import { paymentProcessor } from './giving/processor/processor.ts';
import { schedules } from './giving/schedules.ts';
import { terminals } from './giving/terminals.ts';
import { attendance } from './groups/attendance.ts';
import { groupEvents } from './groups/events.ts';
import { groups } from './groups/groups.ts';
import { joinRequests } from './groups/join-requests.ts';
import { places } from './groups/places.ts';
import type { Service } from './http/service.ts';
import { images } from './images/images.ts';
import { imageRecords, objectStore } from './images/uploads.ts';
import { live } from './live.ts';
import { locations } from './locations.ts';
import { mediaFiles } from './media-files.ts';
import { mediaPlays } from './media-plays.ts';
import { mediaSuggestions } from './media-suggestions.ts';
import { media } from './media.ts';
import { notifications } from './notifications.ts';
import { profiles } from './profiles.ts';
import { search } from './search/search.ts';
import { oneTimeCodes } from './sign-in/one-time-codes.ts';
import { providerPages } from './sign-in/provider-pages.ts';
import { recaptcha } from './sign-in/recaptcha.ts';
import { sessions } from './sign-in/sessions.ts';
import { tags } from './tags.ts';
import { tokens } from './tokens.ts';
import { unavailabilities } from './unavailabilities.ts';

/** All services that the server offers. To add one, write a file and add a line here. */
export const services: Service[] = [
  account,
  accounts,
  analytics,
  assignments,
  attendance,
  authProviders,
  bible,
  bibleAudio,
  builder,
  channels,
  chat,
  chatClient,
  chatFiles,
  checkIns,
  churchSite,
  crashReports,
  donations,
  embeddedPages,
  events,
  eventPages,
  favorites,
  feeds,
  flags,
  gifs,
  groupClient,
  groupEvents,
  groups,
  households,
  imageRecords,
  images,
  joinRequests,
  kiosks,
  kioskTokens,
  labelTemplates,
  linkPreviews,
  live,
  locations,
  media,
  mediaFiles,
  mediaPlays,
  mediaSuggestions,
  objectStore,
  menu,
  notifications,
  oneTimeCodes,
  paymentProcessor,
  payments,
  places,
  pledges,
  profile,
  profiles,
  providerPages,
  recaptcha,
  schedules,
  search,
  sessions,
  setup,
  stations,
  stationSites,
  tags,
  terminals,
  tokens,
  unavailabilities,
];
