/*
 * Collects the sample pages under titles, each with the props that the block page needs to show
 * it. Two small builders set the look: one for pages under a transparent top bar, the other for
 * light forms without the bar. The data comes ready-made from the page modules, so importing this
 * list evaluates all of them.
 */
import settings from '#settings';

import type { BlockPageAppProps } from '~/blocks/page/BlockPageApp';
import { whatsNewPageData } from '~/chatCore/session/whatsNewPageData';

import { accountPageData, externalAccountPageData, socialAccountPageData } from './pages/account';
import { allBlocksTestPageData, eventsTestPageData, listTestPageData } from './pages/lists';
import { liveMediaDetailPageData, profilePageData, staticMediaDetailPageData } from './pages/media';
import { sandboxData } from './pages/showcase';
import { buttonGroupTestPageData, buttonTestPageData, textTestPageData } from './pages/styles';

interface SamplePage {
  title: string;
  /**
   * A page brings either its data or a URL. The hosted sample is the only one here with a URL.
   */
  page: Pick<BlockPageAppProps, 'data' | 'url' | 'topBarStyle' | 'theme'>;
}

type Feed = BlockPageAppProps['data'];

const page = (title: string, data: Feed): SamplePage => ({
  title,
  page: { data, topBarStyle: 'transparent' },
});

/** A page that hides the shell's top bar and shows its own buttons. */
const form = (title: string, data: Feed): SamplePage => ({
  title,
  page: { data, topBarStyle: 'hidden', theme: 'light' },
});

/**
 * The hosted page is written out because both builders expect data. What's new is exported as
 * blocks alone, so it's wrapped in an object to become a feed.
 */
export const samplePages: SamplePage[] = [
  page('Sandbox', sandboxData),
  {
    title: 'Hosted Media Detail',
    page: { url: settings.sandbox.mediaPage, topBarStyle: 'transparent' },
  },
  page('Static Media Detail', staticMediaDetailPageData),
  page('Live Media Detail', liveMediaDetailPageData),
  page('Profile', profilePageData),
  page('Whats New', { blocks: whatsNewPageData }),
  page('Text Test', textTestPageData),
  page('Button Test', buttonTestPageData),
  page('Button Group Test', buttonGroupTestPageData),
  page('List Test', listTestPageData),
  form('Account', accountPageData),
  form('Facebook Account', socialAccountPageData),
  form('Harbour Church Account', externalAccountPageData),
  page('Events Test', eventsTestPageData),
  page('All Block Test', allBlocksTestPageData),
];
