import { type ComponentRef, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { useSchemeColors } from '~/kit/useSchemeColors';
import type { BibleBook } from '~/service/TranslationService';

import type { BibleLocation } from '../deviceStorage';
import { column } from '../pageLayout';
import { CloseButton } from '../sheets/FullScreenSheet';
import { TopFade } from '../sheets/TopFade';
import { BibleNavModalItem, bookRowHeight } from './BibleNavModalItem';

interface BibleNavContentProps {
  bibleBooks?: BibleBook[];
  /** The chapter to mark. The list opens at its book. */
  bibleLocation?: BibleLocation;
  onSelectChapter?(chapter: number, osis: string): void;
  /** Called by the close button. Without it there is none. */
  toggleModal?(): void;
}

/** Lets users choose a book and a chapter. */
export function BibleNavContent({
  bibleBooks = [],
  bibleLocation,
  onSelectChapter,
  toggleModal,
}: BibleNavContentProps) {
  const { background: backgroundColor } = useSchemeColors();
  const list = useRef<ComponentRef<typeof ScrollView>>(null);
  const hasScrolled = useRef(false);

  function scrollToBook() {
    const index = bibleBooks.findIndex(({ osis }) => osis === bibleLocation?.bookName);
    if (index < 0 || hasScrolled.current) return;
    hasScrolled.current = true;
    list.current?.scrollTo({ y: index * bookRowHeight, animated: false });
  }

  return (
    <View style={[styles.fill, { backgroundColor }]}>
      {toggleModal && <CloseButton onPress={toggleModal} />}
      <View style={styles.list}>
        <TopFade height={fadeHeight} />
        <ScrollView ref={list} onContentSizeChange={scrollToBook} style={styles.fill}>
          <View style={styles.books}>
            {bibleBooks.map(book => (
              <BibleNavModalItem
                key={book.osis}
                book={book}
                currentChapter={
                  book.osis === bibleLocation?.bookName ? bibleLocation.chapter : undefined
                }
                selectNewChapter={(chapter, osis) => onSelectChapter?.(chapter, osis)}
              />
            ))}
          </View>
        </ScrollView>
      </View>
    </View>
  );
}

const fadeHeight = 20;

const styles = StyleSheet.create({
  fill: { flex: 1 },
  // fills its container, or is 500 high in one without a height
  list: { flexGrow: 1, flexShrink: 1, flexBasis: 500 },
  // the last books can scroll up to the top
  books: { ...column, paddingTop: fadeHeight, paddingBottom: 500 },
});
