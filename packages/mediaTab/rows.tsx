/*
 * Turns the rows that the server lists into horizontal rows of tiles. MediaTabRow picks a
 * component by the row's type; that component calls its own load hook and hands the result to
 * TileRow, which decides between placeholders, tiles and nothing. Since the hooks are called
 * inside the row components, a row that isn't in the list loads no data. Presses on tiles and
 * titles leave through dispatch.
 */
import type { ComponentProps, ComponentType } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { ImageServiceType, NATIVE_EVENT_KEY } from '~/kit/constants';
import { dispatch } from '~/kit/dispatch';
import { HorizontalScroll } from '~/kit/KitComponents';
import type { Load } from '~/kit/loading/useShownLoad';
import { PresentationStyle } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';
import { GetResponsiveEdgeSpacing, useSizeClass } from '~/kit/sizes/SizeClass';
import type { TileItem } from '~/kit/tiles/TileItem';
import { KitSpacing } from '~/kit/tokens';
import { parseImageUrl } from '~/kit/utilities/images';
import { searchConstants } from '~/listItems/searchConstants';

import { EListRowType, EMobileTabRowContextType, type ListRow } from './listRows';
import {
  useContinuePlaying,
  useCustomRow,
  useRecentlyAdded,
  useSeries,
  useSuggestions,
  useTags,
} from './loads';

const logoSize = 143;

/**
 * The logo is requested as a square of 143, the size at which the header draws it.
 */
export function useSilhouetteLogo() {
  const { branding } = useShellContext().app;
  return parseImageUrl(branding?.silhouetteLogo, logoSize, logoSize, ImageServiceType.ImagePng);
}

/** Tiles without texts, which keep the row's place while it loads. */
const placeholders: TileItem[] = Array(4).fill({ title: '\u00a0', subtitle: '\u00a0' });

/**
 * `data` is left out because TileRow takes it from `load`.
 */
interface TileRowProps extends Omit<ComponentProps<typeof HorizontalScroll>, 'data'> {
  /**
   * Undefined when there is nothing to load, as with the personal rows of a guest.
   */
  load?: Load<TileItem[]>;
  /** With fewer items the row is hidden. */
  minItems?: number;
}

function TileRow({ load, minItems = 1, onTitlePressed, ...row }: TileRowProps) {
  const { sizeClassV2 } = useSizeClass();
  const silhouetteLogoImage = useSilhouetteLogo();
  // Has to stay below the hooks, which must run in the same order on each render. A failed row
  // disappears without a message.
  if (!load || load.status === 'failed') return null;
  const isLoading = load.status === 'loading';
  // The minimum counts only after loading, so that the placeholders can hold the place. With a
  // minimum of 2, a single suggestion hides the row and two show it.
  if (!isLoading && load.data.length < minItems) return null;
  // Presses are off during loading, because placeholders have no action to dispatch. `row` is
  // spread last, so a caller can override the defaults above it, such as the tile size.
  return (
    <HorizontalScroll
      data={load.data ?? placeholders}
      onItemPressed={isLoading ? undefined : ({ action }) => void dispatch(action)}
      onTitlePressed={onTitlePressed}
      showViewMore={Boolean(onTitlePressed)}
      itemWidth={200}
      itemHeight={112}
      betweenItemPadding={KitSpacing.m}
      firstItemPadding={GetResponsiveEdgeSpacing(sizeClassV2)}
      silhouetteLogoImage={silhouetteLogoImage}
      style={styles.row}
      {...row}
    />
  );
}

const openList = (nativeEventKey: string) =>
  void dispatch({
    handler: 'mediaList',
    presentationStyle: PresentationStyle.Modal,
    nativeEventKey,
  });

/**
 * Passes on the app key and tag type that useTags loads with, and asks for the order by count, so
 * that the full list matches the row.
 */
const openTags = (appFilterValue: string, tagType: string) =>
  void dispatch({
    handler: 'search',
    presentationStyle: PresentationStyle.Modal,
    moduleCommand: {
      name: searchConstants.COMMAND_NAVIGATE_BROWSE,
      sortByTagCount: true,
      appFilterValue,
      tagType,
    },
  });

/**
 * For guests the hook returns undefined, and TileRow then renders nothing.
 */
function ContinuePlayingRow() {
  const { t } = useTranslation('dynamicMedia');
  return (
    <TileRow
      load={useContinuePlaying()}
      title={t('continuePlaying')}
      onTitlePressed={() => openList(NATIVE_EVENT_KEY.CONTINUE_PLAYING)}
    />
  );
}

/**
 * Without onTitlePressed the row also has no "view more".
 */
function RecentlyAddedRow() {
  const { t } = useTranslation('dynamicMedia');
  return <TileRow load={useRecentlyAdded()} title={t('recentlyAddedTitle')} />;
}

function SeriesRow() {
  const { t } = useTranslation('dynamicMedia');
  return (
    <TileRow
      load={useSeries()}
      title={t('seriesTitle')}
      onTitlePressed={() => openList(NATIVE_EVENT_KEY.LIST_MEDIA_SERIES)}
    />
  );
}

function SpeakersRow() {
  const { t } = useTranslation('dynamicMedia');
  const { appKey } = useShellContext().app;
  return (
    <TileRow
      load={useTags('speaker', 10)}
      title={t('speakers')}
      onTitlePressed={() => openTags(appKey, 'speaker')}
      isAvatar
      textCenter
      textWrap
    />
  );
}

/**
 * Twelve topics over two lines make up to six in each.
 */
function TopicsRow() {
  const { t } = useTranslation('dynamicMedia');
  const { appKey } = useShellContext().app;
  return (
    <TileRow
      load={useTags('topic', 12)}
      title={t('topics')}
      onTitlePressed={() => openTags(appKey, 'topic')}
      numRows={2}
      noImage
      textCenter
      textWrap
    />
  );
}

function SuggestedRow() {
  const { t } = useTranslation('dynamicMedia');
  return <TileRow load={useSuggestions()} title={t('suggestedTitle')} minItems={2} />;
}

/**
 * The header type has no entry, so MediaTabRow renders nothing for it. A new built-in type needs
 * an entry here to appear.
 */
const builtInRows: Record<string, ComponentType> = {
  [EMobileTabRowContextType.CONTINUE_PLAYING]: ContinuePlayingRow,
  [EMobileTabRowContextType.RECENTLY_ADDED]: RecentlyAddedRow,
  [EMobileTabRowContextType.SERIES]: SeriesRow,
  [EMobileTabRowContextType.SPEAKERS]: SpeakersRow,
  [EMobileTabRowContextType.SUGGESTED_FOR_YOU]: SuggestedRow,
  [EMobileTabRowContextType.TOPICS]: TopicsRow,
};

const CustomRow = ({ id, title }: { id: string; title?: string }) => (
  <TileRow load={useCustomRow(id)} title={title ?? ''} />
);

/** One row of the media tab. Renders nothing for unknown types. */
export function MediaTabRow({ row: { type, _embedded } }: { row: ListRow }) {
  const { list, 'mobile-tab-row-context': context } = _embedded ?? {};
  // Without an id there is no list to load from. The separate `id` prop passes on the value that
  // was just checked, as it is optional in `list`.
  if (type === EListRowType.LIST) return list?.id ? <CustomRow {...list} id={list.id} /> : null;
  // A row without a context looks up the empty key, which has no entry, and so ends as null.
  const BuiltIn = builtInRows[context?.type ?? ''];
  return BuiltIn ? <BuiltIn /> : null;
}

const styles = StyleSheet.create({ row: { marginTop: KitSpacing.s } });
