import { KitListItem } from '~/kit/KitComponents';
import type { ListItem } from '~/kit/rows/ListItem';
import { KitSpacing } from '~/kit/tokens';

import { useOpenResult } from '../useOpenResult';
import { LeftItem } from './LeftItem';

interface SearchResultRowProps {
  item: ListItem;
  index: number;
  /** The keys of the searched apps. A tag then shows the media of the same apps. */
  appFilterValue?: string;
}

/** A media item, a tag or an app among the search results. */
export function SearchResultRow({ item, index, appFilterValue }: SearchResultRowProps) {
  const openResult = useOpenResult(appFilterValue);
  return (
    <KitListItem
      title={item.title}
      subtitle={item.subtitle}
      capitalizeTitles={false}
      ImageComponent={<LeftItem item={item} />}
      topBorder={index === 0}
      scaleOnTouch
      onPress={() => openResult(item)}
      style={{ marginHorizontal: KitSpacing.xl }}
    />
  );
}
