/*
 * Lists the media items that have a tag or deal with a passage of the Bible. TagResult fills in
 * the apps and chooses the header: a speaker gets a photo and a title that fades in on scroll,
 * anything else a plain heading. Both ways end in TaggedMedia, which loads the pages and hands
 * them to the grid.
 */
import type { ComponentProps } from 'react';
import { useTranslation } from 'react-i18next';

import { usePages } from '~/kit/loading/usePages';
import { useShellContext } from '~/kit/ShellContext';
import { MediaGrid } from '~/mediaLists/MediaGrid';
import { TAG_TYPES } from '~/service/SearchService';

import { buildMediaItemSubtitles } from '../buildMediaItemSubtitle';
import { PageHeading } from '../components/PageHeading';
import { SearchEmptyState } from '../components/SearchEmptyState';
import { findResults } from '../findResults';
import { getResultTitle, type ResultParams, tagTypeOf } from '../resultParams';
import { useOpenResult } from '../useOpenResult';
import { useRootLogo } from '../useRootLogo';
import { SpeakerHeader } from './SpeakerHeader';
import { useFadingTitle } from './useFadingTitle';

/** All media of a topic or speaker, or about a book or chapter of the Bible. */
export function TagResult(result: ResultParams) {
  const { appKey } = useShellContext().app;
  // The spread comes first, so that the filled-in apps replace a missing or empty filter.
  const tag = { ...result, appFilterValue: result.appFilterValue || appKey };
  return tagTypeOf(result.path) === TAG_TYPES.SPEAKER ? (
    <SpeakerResult {...tag} />
  ) : (
    <TaggedMedia {...tag} ListHeaderComponent={<PageHeading title={getResultTitle(tag)} />} />
  );
}

type Tag = ResultParams & { appFilterValue: string };

function SpeakerResult(tag: Tag) {
  // The listener has to reach the grid through TaggedMedia. Without scroll events the header title
  // would keep its opacity of 0.
  const onScroll = useFadingTitle(tag.id);
  return (
    <TaggedMedia
      {...tag}
      onScroll={onScroll}
      scrollEventThrottle={16}
      ListHeaderComponent={<SpeakerHeader name={tag.id} appFilterValue={tag.appFilterValue} />}
    />
  );
}

type ListProps = Pick<
  ComponentProps<typeof MediaGrid>,
  'ListHeaderComponent' | 'onScroll' | 'scrollEventThrottle'
>;

/**
 * Separates what describes the tag from the props of the grid, so that the rest can be spread onto
 * MediaGrid. The title and the invitation are taken out only to keep them from ending up there.
 */
function TaggedMedia({
  path,
  id,
  appFilterValue,
  title: _,
  invite_id: __,
  ...list
}: Tag & ListProps) {
  const { t } = useTranslation('search');
  const logo = useRootLogo();
  const openResult = useOpenResult(appFilterValue);
  // The assertion requires a path that is the plural of a tag type.
  const type = tagTypeOf(path)!;

  const media = usePages(
    ['tagged-media', type, id, appFilterValue],
    async (read, type, value, appFilterValue) => {
      const isScripture = type === TAG_TYPES.SCRIPTURE;
      // A passage has a parameter of its own. Other tags are sent as type and value, joined with a
      // colon.
      const tag = isScripture ? { scripture: value } : { tag: `${type}:${value}` };
      const found = await findResults({ ...read, ...tag, appFilterValue, type: ['media-item'] });
      // Only media about a passage get new subtitles, built with the readable title of that
      // passage.
      if (!isScripture) return found;
      return {
        ...found,
        items: buildMediaItemSubtitles(found.items, getResultTitle({ path, id })),
      };
    },
    { storedFirst: true, isPublic: true, keepsLast: false },
  );
  return (
    <MediaGrid
      {...list}
      logo={logo}
      list={media}
      onPressItem={openResult}
      empty={
        <SearchEmptyState
          icon="chat"
          title={t('noResultsTitle', { context: type })}
          description={t('noResultsSubtitle_checkLater')}
        />
      }
    />
  );
}
