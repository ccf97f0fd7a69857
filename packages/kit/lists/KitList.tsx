import { type ReactNode, type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { FlatList, type FlatListProps, StyleSheet } from 'react-native';

import { AppearingCell } from './AppearingCell';
import { helpListsInside } from './listsInside';
import { Page, stopAtPages, stoppingEach } from './Page';

type Drawing<Item> = { item: Item; index: number };

export interface KitListProps<Item> extends Omit<FlatListProps<Item>, 'renderItem'> {
  ref?: Ref<FlatList<Item>>;
  renderItem(drawing: Drawing<Item>): ReactNode;
  /** The first rows fade in. */
  animationEnabled?: boolean;
  /** "center" centres the content while it is shorter than the list. */
  align?: string;
  /** About how wide a page is, for a horizontal list with paging. */
  pageWidth?: number;
}

/**
 * The list of the kit. Thousands of rows scroll smoothly: only those near the window are there, and
 * one is drawn again only when its item or `renderItem` changes.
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
  useEffect(() => helpListsInside(list.current!), []);
  const hasPages = Boolean(props.horizontal && pagingEnabled);
  const [pageLength, setPageLength] = useState(pageWidth || undefined);

  return (
    <FlatList
      windowSize={11} // half the platform's, which drops frames on slow phones
      CellRendererComponent={animationEnabled ? AppearingCell : undefined}
      onScrollToIndexFailed={({ index, averageItemLength }) =>
        list.current?.scrollToOffset({ offset: index * averageItemLength })
      }
      {...props}
      {...(hasPages && stoppingEach(pageLength))}
      ref={list}
      style={[hasPages && stopAtPages, style]}
      contentContainerStyle={[align === 'center' && styles.centred, contentContainerStyle]}
      renderItem={({ item, index }) => {
        const row = <Row {...{ renderItem, item, index }} />;
        if (!hasPages) return row;
        // the first page is wider: it holds the margin of the whole list
        return <Page onLength={index === 1 ? setPageLength : undefined}>{row}</Page>;
      }}
    />
  );
}

/** Keeps a row as it is while the list around it is drawn again. */
const Row = <Item,>({
  renderItem,
  item,
  index,
}: Drawing<Item> & Pick<KitListProps<Item>, 'renderItem'>) => <>{renderItem({ item, index })}</>;

const styles = StyleSheet.create({ centred: { flexGrow: 1, justifyContent: 'center' } });
