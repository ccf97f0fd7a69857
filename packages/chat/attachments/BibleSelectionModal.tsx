/*
 * Leads from a book and chapter to a selection of verses and sends them as a message.
 * `BibleSelectionModal` loads the books and shows them until `choose` stores a chapter; from then
 * on it renders `VersePage` instead, which keeps the selected verses and sends them. Going back
 * clears the chapter, which also drops the selection, while the loaded books stay. Both pages
 * share one `close`, which `VersePage` also hands to `useSend`.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { fetchVersionDetails } from '~/bible/bibleApi';
import { KitScripture } from '~/bible/KitScripture/KitScripture';
import type { SelectedVerses } from '~/bible/KitScripture/verses';
import { BibleNavContent } from '~/bible/navigation/BibleNavContent';
import { bibleVersions } from '~/bible/versions/bibleVersions';
import { getBibleVersion } from '~/bible/versions/getBibleVersion';
import { useIsWide } from '~/chatCore/navigation/useIsWide';
import { sendBibleMessage } from '~/chatCore/store/messageActions';
import { useBackButton } from '~/kit/hooks/useBackButton';
import { LoadStatus } from '~/kit/KitComponents';
import { useLoad } from '~/kit/loading/useLoad';
import { KitSpacing } from '~/kit/tokens';
import { playHaptic } from '~/kit/touch/haptics';

import { toPassage } from './passageReference';
import { PickerPage } from './PickerPage';
import { type PickerProps, useClosePicker } from './useClosePicker';
import { usePageChannel } from './usePageChannel';
import { useSend } from './useSend';

interface Chapter {
  osis: string;
  chapter: number;
  displayBookName: string;
  versionId: string;
}

/** The books of the translation that the user reads. */
async function loadBooks() {
  const versionId = await getBibleVersion(false);
  // An id that isn't in the list takes the `api` of the first version, but the id itself is still
  // the one that is requested and returned.
  const { api } = bibleVersions.find(({ id }) => id === versionId) ?? bibleVersions[0];
  const details = await fetchVersionDetails(versionId, api);
  // An empty list counts as a failure as well. Throwing hands it to `useLoad`, so that the page
  // shows the status of the load and not a list without books.
  if (!details?.books.length) throw new Error('The books of the Bible could not be loaded');
  return { versionId, books: details.books };
}

/** Lets people choose verses of the Bible and share them: first the chapter, then its verses. */
export function BibleSelectionModal({ togglePopup }: PickerProps) {
  const { t } = useTranslation('messaging');
  const close = useClosePicker({ togglePopup });
  const [chapter, setChapter] = useState<Chapter>();
  const bible = useLoad(['bible-to-share'], loadBooks, { isPublic: true });

  // Comes after all hooks of this component, since their number must not change when a chapter is
  // chosen.
  if (chapter) {
    const onBack = () => setChapter(undefined);
    return <VersePage {...chapter} togglePopup={togglePopup} close={close} onBack={onBack} />;
  }

  function choose(number: number, osis: string) {
    // The data is there, because `choose` is passed only to the list that is rendered once the
    // books have loaded.
    const { books, versionId } = bible.data!;
    // A book that isn't found is shown by its `osis` code, so the page has a title in any case.
    const displayBookName = books.find(book => book.osis === osis)?.display ?? osis;
    setChapter({ osis, chapter: number, displayBookName, versionId });
  }

  return (
    <PickerPage togglePopup={togglePopup} title={t('chooseAPassage')} onClose={close}>
      {bible.data ? (
        <BibleNavContent bibleBooks={bible.data.books} onSelectChapter={choose} />
      ) : (
        <View style={styles.status}>
          <LoadStatus load={bible} />
        </View>
      )}
    </PickerPage>
  );
}

interface VersePageProps extends Chapter, PickerProps {
  close(): void;
  onBack(): void;
}

function VersePage({ togglePopup, close, onBack, ...place }: VersePageProps) {
  const { osis, chapter, displayBookName, versionId } = place;
  const { t } = useTranslation('messaging');
  const isWide = useIsWide();
  const channel = usePageChannel();
  const { send, isSending } = useSend(close);
  const [selected, setSelected] = useState<SelectedVerses>({});
  const verses = Object.values(selected);
  // Makes the back button of the device return to the chapters, as the one on the page does.
  useBackButton(true, onBack);

  // Vibrates only for a real change. Going from no verses to another empty selection stays silent,
  // while choosing the first verse or clearing the last one is felt, because one of the two sides
  // has verses.
  function select(next: SelectedVerses) {
    if (next !== selected && (verses.length || Object.keys(next).length)) playHaptic('light');
    setSelected(next);
  }

  // The passage is built from the verses at the moment of sending. The version goes along, because
  // the wording belongs to the translation that was shown.
  const share = () =>
    send(sendBibleMessage(channel, { ...toPassage(verses, displayBookName), versionId }));
  // Wide pages have room for the place, such as "John 3"; narrow ones show what to do. Without a
  // selected verse `onSend` is undefined, so there is nothing to send.
  return (
    <PickerPage
      togglePopup={togglePopup}
      onBack={onBack}
      isSending={isSending}
      title={isWide ? `${displayBookName} ${chapter}` : t('chooseVerses')}
      onClose={close}
      onSend={verses.length ? () => void share() : undefined}>
      <KitScripture
        osis={`${osis}.${chapter}`}
        version={versionId}
        enableSelection
        updateSelectedVerses={select}
        style={styles.chapter}
      />
    </PickerPage>
  );
}

const styles = StyleSheet.create({
  status: { flex: 1, justifyContent: 'center' },
  chapter: { flex: 1, paddingHorizontal: KitSpacing.l },
});
