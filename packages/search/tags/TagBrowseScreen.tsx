/*
 * Pages through the facets of one tag type and shows each as a row with its count. A response goes
 * through parseTagData to become list items, and toResultPage joins these with the total and the
 * page number for usePages. The apps are held in two forms: `apps` is what to load, and
 * `otherApps` is what to pass on when a row opens its result.
 */
import { useTranslation } from 'react-i18next';

import { KitAvatar, KitListItem } from '~/kit/KitComponents';
import { usePageEnd } from '~/kit/layout/usePageEnd';
import { PagesList } from '~/kit/lists/PagesList';
import { jsonOf } from '~/kit/loading/jsonOf';
import { usePages } from '~/kit/loading/usePages';
import { useRouter } from '~/kit/navigation/useRouter';
import type { ListItem } from '~/kit/rows/ListItem';
import { useShellContext } from '~/kit/ShellContext';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { KitSpacing } from '~/kit/tokens';
import { parseTagData } from '~/listItems/parseTagData';
import { facets, type FacetsRequest, TAG_TYPES } from '~/service/SearchService';

import { PageHeading } from '../components/PageHeading';
import { SearchEmptyState } from '../components/SearchEmptyState';
import { toResultPage } from '../findResults';
import { resultParamsOf } from '../resultParams';
import { browseTypes } from './browseTypes';

export interface TagBrowseParams {
  tagType?: FacetsRequest['tagType'];
  /** The keys of the apps, joined with ",". Default: the current app. */
  appFilterValue?: string;
  /** Lists the tags with the most media first, instead of in alphabetical order. */
  sortByTagCount?: boolean;
}

/** The topics, speakers or books of the Bible of an app, each with its number of media. */
export function TagBrowseScreen({
  tagType = TAG_TYPES.TOPIC,
  appFilterValue,
  sortByTagCount = false,
}: TagBrowseParams) {
  const { t } = useTranslation(['search', 'carPlay', 'dynamicMedia']);
  const { open } = useRouter();
  const { edgeSpacing } = useScreenContext();
  const end = usePageEnd(KitSpacing.l);
  const { appKey } = useShellContext().app;
  // An empty filter counts as missing, hence || instead of ??.
  const apps = appFilterValue || appKey;
  // Undefined for the current app, so that the parameters of a result name apps only when they
  // differ from it. If appKey is "A", a filter of "A" gives undefined, while "A,B" is passed on.
  const otherApps = apps === appKey ? undefined : apps;

  // The parts of the key after "tags" arrive as the arguments of the loader, in the same order, so
  // the two lists must change together. The key holds all that the request depends on except the
  // page. Without the sort order in it, both orders would share one list.
  const list = usePages(
    ['tags', tagType, apps, sortByTagCount ? 'count' : 'value'],
    async ({ page, ...read }, tagType, appFilterValue, sort) => {
      // Speakers request their tags along with the facets. For the other types this is false.
      const include = tagType === TAG_TYPES.SPEAKER && 'tags';
      const request = { tagType, appFilterValue, sort, include, page };
      const body = jsonOf(await facets({ ...request, ...read }));
      return toResultPage(parseTagData({ body }, tagType), body.total, page);
    },
    { storedFirst: true, isPublic: true, keepsLast: false },
  );

  // Only the first row draws a top border. A picture needs both showAvatar and an image, so a row
  // with just one of them has none.
  const renderRow = ({ item, index }: { item: ListItem; index: number }) => (
    <KitListItem
      title={item.title}
      subtitle={item.subtitle}
      count={item.count}
      capitalizeTitles={false}
      topBorder={index === 0}
      ImageComponent={
        item.showAvatar &&
        item.image && (
          <KitAvatar size={KitSpacing.xxl} imageUrl={item.image} nickname={item.title} />
        )
      }
      onPress={() => open('Result', resultParamsOf(item, otherApps))}
      style={{ marginHorizontal: edgeSpacing }}
    />
  );
  // A tag type that browseTypes doesn't list has no key, and the heading stays empty.
  const pluralKey = browseTypes.find(type => type.tagType === tagType)?.pluralKey;
  return (
    <PagesList
      list={list}
      renderItem={renderRow}
      contentContainerStyle={end}
      ListHeaderComponent={<PageHeading title={pluralKey ? t(pluralKey) : ''} />}
      empty={
        <SearchEmptyState
          icon="search"
          title={t('search:noResultsTitle_browse')}
          description={t('search:noResultsSubtitle_checkLater')}
        />
      }
    />
  );
}
