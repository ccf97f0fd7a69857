/*
 * Loads and shows the rows of other items below a media item, one component for each relation.
 * They share one hook, which fetches the items, hands them to the row and tells the parent once
 * when loading is over. The parent counts these reports to remove its loader, so a new row must
 * use the hook or report in the same way.
 */
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';

import { useLoad } from '~/kit/loading/useLoad';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';

import { getMediaSeriesPath } from '../mediaPaths';
import type { MediaItem } from '../mediaRecords';
import { HorizontalScrollMediaItems } from '../tiles/HorizontalScrollMediaItems';
import { fetchRelatedItems, type Relation } from './fetchRelatedItems';

interface RelatedSectionProps {
  /** Absent while it is loading. */
  mediaItem?: MediaItem;
  /** Called when the row has loaded, also if it is empty or has failed. */
  onReady?(): void;
}

function useRelatedItems(by: Relation, { mediaItem, onReady }: RelatedSectionProps) {
  const { appKey } = useShellContext().app;
  // Without an item there is no key, and the `!` in the loader relies on it not being called then.
  // The empty default gives the row a list while nothing has loaded or when loading failed.
  const { data = [], status } = useLoad(
    mediaItem && ['related-items', by, mediaItem.id],
    ({ signal }) => fetchRelatedItems(by, mediaItem!, { appKey, signal }),
    { isPublic: true, keepsLast: false, retries: true },
  );
  // A failure counts as ready too. Otherwise one failed row would keep the loader over the whole
  // page.
  const isReady = status !== 'loading';
  // Calls the latest `onReady` without making it a dependency of the effect. The detail screen
  // passes a new function on each render and renders again after each report, so as a dependency
  // it would cause an endless loop.
  const notifyReady = useEffectEvent(() => onReady?.());
  useEffect(() => {
    if (isReady) notifyReady();
  }, [isReady]);
  return data;
}

/** Other items of the same series. The title leads to the series. */
export function MediaSeriesSection(props: RelatedSectionProps) {
  const { t } = useTranslation('mediaDetail');
  const { push } = useRouter();
  const { customPath } = useShellContext().url;
  const items = useRelatedItems('series', props);
  const series = props.mediaItem?._embedded?.['media-series'];
  // For an item without a series, or with an untitled one, the title uses the default name.
  // Without a series, a press on it does nothing.
  return (
    <HorizontalScrollMediaItems
      title={t('moreFrom', { title: series?.title || t('defaultSeriesTitle') })}
      onTitlePress={() => series && push(getMediaSeriesPath(customPath, series))}
      items={items}
    />
  );
}

export function RelatedByTopicSection(props: RelatedSectionProps) {
  const { t } = useTranslation('media');
  const items = useRelatedItems('topic', props);
  return <HorizontalScrollMediaItems title={t('relatedByTopic')} items={items} />;
}

export function RelatedByScriptureSection(props: RelatedSectionProps) {
  const { t } = useTranslation('media');
  const items = useRelatedItems('scripture', props);
  return <HorizontalScrollMediaItems title={t('relatedByScripture')} items={items} />;
}
