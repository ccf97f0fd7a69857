/*
 * Builds the pages of a recorded media item, a live one and a user's profile. The two media pages
 * share the banner builder and the byline, and take their buttons from the sermon's parts. The
 * profile has small builders of its own, which put the same top spacing on its labels, fields and
 * buttons. All of it is evaluated once, when the module loads.
 */
import type { BlockData, BlockPageFeed } from '~/blocks/BlockData';
import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { getEnvironment } from '~/kit/environment';
import { createImageUrl } from '~/kit/utilities/images';

import { setting, text, webPage, wideItems } from '../parts';
import { downloadButton, noteButton, shareButton, speaker, title } from '../sermon';

const { feedsService, formsService } = getEnvironment();

/**
 * The id gives the playlist, the poster and the blurred background, so the three belong to one
 * media item. createImageUrl has to return a string here: the assertion only silences the type
 * checker, and replace would throw on undefined while the module loads. The colours are spread
 * last and would win over a property of the same name.
 */
const banner = (mediaItemId: string, colors: object): BlockData => ({
  type: 'mediaBanner',
  props: {
    playlistUrl: `${feedsService}/media-playlist/${mediaItemId}`,
    posterImageUrl: createImageUrl(mediaItemId),
    bannerBackgroundUrl: createImageUrl(mediaItemId)!.replace('{name}', 'blur'),
    ...colors,
  },
});

/**
 * The part between the percent signs is JSON with a date in UTC, and the format property goes with
 * it. Without that property the block would hold a template that nothing marks as one.
 */
const byline = text(`%{"date":{"value":"2020-04-19T14:00:00Z"}}% • ${speaker}`, {
  body1: true,
  format: true,
  topSpacing: 'small',
});

const thought =
  'A song can be older than the mood in which we sing it. Habakkuk borrows his from people who had seen the sea part, and sings it in a bad year, with an empty barn behind him. He does not say that all is well. He says whom he belongs to, and then he climbs, as deer do, one ledge at a time, to where he can see further.';

/**
 * Joining with an empty string works because each section ends in a blank line of its own.
 * Markdown needs that line to tell the next heading, and finally the quotation, from the paragraph
 * before it.
 */
const notes = [
  ...['What he lost', 'What he kept', 'What he sang'].map(
    headline => `## ${headline}\n\n${thought}\n\n`,
  ),
  '> Yet I will rejoice.',
].join('');

export const staticMediaDetailPageData: BlockPageFeed = {
  blocks: [
    banner('my-shepherd', { averageColor: '#a18b7a', vibrantColor: '#e1a454' }),
    text(title, { h1: true }),
    text('Habakkuk 3:2-17', { subtitle: true, topSpacing: 'small' }),
    byline,
    {
      type: 'circleButtonRow',
      props: {
        topSpacing: 'large',
        bottomSpacing: 'small',
        buttons: [downloadButton, noteButton('Take a note'), shareButton()],
      },
    },
    {
      type: 'button',
      props: {
        title: 'Give Now',
        topSpacing: 'medium',
        action: { handler: 'browser', contentUrl: `${webPage}contact`, style: 'external' },
      },
    },
    {
      type: 'list',
      props: {
        title: 'Additional content',
        listStyle: 'grid',
        horizontal: true,
        topSpacing: 'small',
        data: wideItems(),
      },
    },
    text(notes, { markdown: true, topSpacing: 'medium' }),
  ],
};

/**
 * The note button names the same media item as the banner, so the two ids must change together.
 * The static page can leave the id out, since the button's default, 'my-shepherd', is also the id
 * of its banner.
 */
export const liveMediaDetailPageData: BlockPageFeed = {
  blocks: [
    banner('sunday-gathering', { averageColor: '#beaea1', vibrantColor: '#124f69' }),
    text('Online Worship Experience', { h1: true }),
    byline,
    {
      type: 'circleButtonRow',
      props: {
        useBrandColor: true,
        topSpacing: 'large',
        buttons: [noteButton('Take a note', 'sunday-gathering'), shareButton('Join us live')],
      },
    },
    text('Sunday at 9am, 11am, and 5pm. MST', { topSpacing: 'large' }),
  ],
};

const topSpacing = 'large';

/**
 * Props come after the default, so a caller can replace the top spacing.
 */
const label = (content: string, props?: object) => text(content, { topSpacing, ...props });

const lastName = [setting('appUser', 'app_user_last_name', 'Hart', 'Last Name')];

/**
 * The other keys land beside type and props, not inside props: a call with settings gives { type,
 * props, settings }. The cast is there for such additional keys.
 */
const field = (value: string, others?: object) =>
  ({ type: 'input', props: { topSpacing, value }, ...others }) as BlockData;

/**
 * As with the fields, the others are merged into the block itself. Passing props there would
 * replace the whole object, title included.
 */
const button = (buttonTitle: string, others?: object) =>
  ({
    type: 'button',
    props: { topSpacing, title: buttonTitle, secondary: true },
    ...others,
  }) as BlockData;

/** A profile in an older format. Pages ignore all keys of a block except `type` and `props`. */
export const profilePageData = {
  updateUrl: `${feedsService}/profile/CHURCH/user`,
  authProviderId: QUENTERRA_AUTH_PROVIDER_ID,
  blocks: [
    label('Evelyn Hart', { title: true }),
    {
      type: 'avatar',
      props: { topSpacing },
      images: [{ url: createImageUrl('evelyn-hart'), templated: true, aspectRatio: 1 }],
      settings: [{ type: 'file', feature: 'appUser', tovid: 'app_user_profile_photo' }],
    },
    label('First name'),
    field('Evelyn'),
    label('Last name'),
    field('Hart', { settings: lastName }),
    label('Email'),
    field('evelyn@people.example', { settings: lastName }),
    button('Change Email'),
    label('Password'),
    button('Change Password', {
      actions: [
        {
          action: 'updateSettings',
          handler: 'forms',
          url: `${formsService}/`,
          data: [setting('forms', 'app_user_password')],
        },
      ],
    }),
    button('Log Out', {
      actions: [{ handler: 'appUser', command: 'logOut', authProviderId: '' }],
    }),
  ] as BlockData[],
} satisfies BlockPageFeed & Record<string, unknown>;
