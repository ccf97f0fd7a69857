/*
 * Connects the list of chapters to the store: the books and the current place come from selectors,
 * and a choice goes back as a dispatched location. The parent owns the visibility. Closing the
 * sheet, the close button and a choice all reach it through the same `toggleModal`.
 */
import { useDispatch, useSelector } from 'react-redux';

import { FullScreenSheet } from '../sheets/FullScreenSheet';
import { updateBibleLocation } from '../store/bibleStore';
import { bibleBooksSelector, bibleLocationSelector } from '../store/selectors';
import { BibleNavContent } from './BibleNavContent';

interface BibleNavModalProps {
  visible: boolean;
  toggleModal(): void;
}

/** The sheet in which the reader's users choose a book and a chapter. */
export function BibleNavModal({ visible, toggleModal }: BibleNavModalProps) {
  const dispatch = useDispatch();
  const bibleBooks = useSelector(bibleBooksSelector);
  const bibleLocation = useSelector(bibleLocationSelector);

  // The list passes the chapter first; the book's OSIS code becomes `bookName`.
  function selectNewChapter(chapter: number, bookName: string) {
    dispatch(updateBibleLocation({ bookName, chapter }));
    toggleModal();
  }

  return (
    <FullScreenSheet isVisible={visible} onClose={toggleModal}>
      <BibleNavContent
        bibleBooks={bibleBooks}
        bibleLocation={bibleLocation}
        toggleModal={toggleModal}
        onSelectChapter={selectNewChapter}
      />
    </FullScreenSheet>
  );
}
