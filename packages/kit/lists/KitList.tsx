import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { FlatList, type FlatListProps, StyleSheet } from 'react-native';

import { AppearingCell } from './AppearingCell';
import { ItemBoundary } from './ItemBoundary';
import { fixNestedLists } from './nestedLists';
import { Page, snapEvery, snapToPages } from './Page';

type RowProps<Item> = { item: Item; index: number };

export interface KitListProps<Item> extends Omit<FlatListProps<Item>, 'renderItem'> {
  ref?: Ref<FlatList<Item>>;
  renderItem(row: RowProps<Item>): ReactNode;
  /** The first rows fade in. */
  animationEnabled?: boolean;
  /** "center" centres the content while it is shorter than the list. */
  align?: string;
  /** The approximate width of a page, for a horizontal list with paging. */
  pageWidth?: number;
}

/**
 * A list that scrolls smoothly with thousands of rows. It renders only the rows near the visible part,
 * and re-renders a row only when its item or `renderItem` changes.
 */
export function KitList<Item>({
  ref,
  renderItem,
  animationEnabled = true,
  align,
  pagingEnabled,
  pageWidth,
  style,
  contentContainerStyle,
  ...props
}: KitListProps<Item>) {
  const list = useRef<FlatList<Item>>(null);
  useImperativeHandle(ref, () => list.current!);
  useEffect(() => fixNestedLists(list.current!), []);
  const hasPages = Boolean(props.horizontal && pagingEnabled);
  const [pageLength, setPageLength] = useState(pageWidth || undefined);

  return (
    <FlatList
      windowSize={11} // with the default of 21, slow phones drop frames
      CellRendererComponent={animationEnabled ? AppearingCell : undefined}
      onScrollToIndexFailed={({ index, averageItemLength }) =>
        list.current?.scrollToOffset({ offset: index * averageItemLength })
      }
      {...props}
      {...(hasPages && snapEvery(pageLength))}
      ref={list}
      style={[hasPages && snapToPages, style]}
      contentContainerStyle={[align === 'center' && styles.centred, contentContainerStyle]}
      renderItem={({ item, index }) => {
        const row = (
          <ItemBoundary item={item} label="list row">
            <Row renderItem={renderItem} item={item} index={index} />
          </ItemBoundary>
        );
        if (!hasPages) return row;
        // the first page is wider, because it contains the margin of the list
        return <Page onLength={index === 1 ? setPageLength : undefined}>{row}</Page>;
      }}
    />
  );
}

/** A separate component, so that the React Compiler caches each rendered row. */
const Row = <Item,>({
  renderItem,
  item,
  index,
}: RowProps<Item> & Pick<KitListProps<Item>, 'renderItem'>) => <>{renderItem({ item, index })}</>;

const styles = StyleSheet.create({ centred: { flexGrow: 1, justifyContent: 'center' } });
