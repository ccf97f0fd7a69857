/*
 * Searches published media items by title and sends the chosen one to the conversation of this
 * page. The typed text reaches the search only through useSettledText, whose result is part of the
 * key that useLoad loads by. The rows are drawn from the loaded data, while the chosen item is
 * kept in a state of its own. Sending turns that item into the fields of a media message and hands
 * it to useSend, which also receives the function that closes the picker.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { isSuccess } from '~/chatCore/service/ChatService';
import { MediaService } from '~/chatCore/service/MediaService';
import { appKeySelector } from '~/chatCore/store/chatSelectors';
import { sendMediaMessage } from '~/chatCore/store/messageActions';
import { dateFormats, dateFormatter } from '~/kit/dates';
import { useSettledText } from '~/kit/hooks/useSettledText';
import { KitImage, KitInput, KitText, KitTouchable, LoadStatus } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { useLoad } from '~/kit/loading/useLoad';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { transparentHexColor } from '~/kit/utilities/colors';
import { parseImageUrl } from '~/kit/utilities/images';
import { formatReferences } from '~/kit/utilities/scripture';
import type { MediaItem } from '~/media/mediaRecords';

import { ChosenMark } from './ChosenMark';
import { PickerPage } from './PickerPage';
import { type PickerProps, useClosePicker } from './useClosePicker';
import { usePageChannel } from './usePageChannel';
import { useSend } from './useSend';

/**
 * MediaRow reads published_at for its line of details. It is optional, so an item without it is
 * still valid and just shows no date.
 */
type Item = MediaItem & { published_at?: string };

const typingMs = 100;

/**
 * The text goes between asterisks, so "grace" asks for the title "*grace*". The screen starts with
 * no text, and then the filter is "**".
 */
async function searchMedia(appKey: string, text: string): Promise<Item[]> {
  const result = await MediaService.getFiltered('media-item', [
    ['app_key', appKey],
    ['status', 'published'],
    ['title', `*${text}*`],
  ]);
  // An unsuccessful result has to reject here. Passed on, it would end as an empty list, and the
  // screen would say that nothing was found.
  if (!isSuccess(result)) throw new Error(`Error fetching media items: ${result.status}`);
  return result.data?.['media-items'] ?? [];
}

/**
 * Takes the first image of the type "banner". Any missing step on the way, from _embedded to href,
 * makes the result undefined instead of throwing.
 */
const bannerOf = ({ _embedded }: Item) =>
  _embedded?.images?.find(({ type }) => type === 'banner')?._links?.dynamic?.href;

/**
 * Missing texts become empty strings, but image stays undefined for an item without a banner.
 */
const toMessageData = (item: Item) => ({
  id: item.id,
  image: bannerOf(item),
  title: item.title ?? '',
  description: item.summary ?? '',
  speaker: item.speaker ?? '',
});

/** Lets people search for a sermon or another media item and share it. */
export function MediaSelectionScreen({ togglePopup }: PickerProps) {
  const { t } = useTranslation(['messaging', 'search']);
  const channel = usePageChannel();
  const appKey = useSelector(appKeySelector);
  const close = useClosePicker({ togglePopup });
  const { send, isSending } = useSend(close);
  const [text, setText] = useState('');
  // Holds the whole item and not just its id. A choice therefore outlives a new search whose
  // results lack it, and can still be sent although no row is marked.
  const [chosen, setChosen] = useState<Item>();
  const query = useSettledText(text, typingMs);
  // The loader reads the app key and the title from the key itself, so what is searched always
  // matches the key of the load. The first part only names the load and is skipped.
  const items = useLoad(['media-to-share', appKey, query], (_, key, title) =>
    searchMedia(key, title),
  );

  // Without a chosen item onSend is undefined, and PickerPage then shows no send button. An empty
  // result still counts as data and shows the text for no results, while LoadStatus stands in as
  // long as there is no data.
  return (
    <PickerPage
      togglePopup={togglePopup}
      isSending={isSending}
      title={t('messaging:titleSelectMediaItem')}
      onClose={close}
      onSend={
        chosen ? () => void send(sendMediaMessage(channel, toMessageData(chosen))) : undefined
      }>
      <KitInput
        placeholder={t('messaging:searchMedia')}
        aria-label={t('messaging:searchMedia')}
        selectTextOnFocus
        value={text}
        onChangeText={setText}
        style={styles.search}
      />
      {items.data ? (
        <KitList
          data={items.data}
          keyExtractor={({ id }) => id}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={<KitText center>{t('search:noResultsTitle_default')}</KitText>}
          contentContainerStyle={styles.list}
          renderItem={({ item }) => {
            // Compared by id, because another search can bring the same item as a new object.
            // Pressing the marked row again clears the choice.
            const isChosen = item.id === chosen?.id;
            return (
              <MediaRow
                item={item}
                isChosen={isChosen}
                onPress={() => setChosen(isChosen ? undefined : item)}
              />
            );
          }}
        />
      ) : (
        <View style={styles.status}>
          <LoadStatus load={items} />
        </View>
      )}
    </PickerPage>
  );
}

interface MediaRowProps {
  item: Item;
  isChosen: boolean;
  onPress(): void;
}

function MediaRow({ item, isChosen, onPress }: MediaRowProps) {
  const { published_at: date, speaker, scriptures, title } = item;
  // Each part can be missing, and the filter drops it before joining so that no stray dot remains.
  // With no date, the speaker "Ann" and the references "John 3:16", the line reads "Ann • John
  // 3:16".
  const details = [
    date && dateFormatter(date, dateFormats.longDay),
    speaker,
    formatReferences(scriptures),
  ];
  return (
    <KitTouchable role="button" aria-pressed={isChosen} borderRadius={10} onPress={onPress}>
      <View style={[styles.row, isChosen && styles.chosen]}>
        <View style={styles.picture}>
          <KitImage
            source={{ uri: parseImageUrl(bannerOf(item), width, height) }}
            style={styles.fill}
          />
        </View>
        <View style={styles.texts}>
          <KitText semiBold color={KitColors.N900} numberOfLines={2}>
            {title}
          </KitText>
          <KitText fontSize={14} numberOfLines={2}>
            {details.filter(Boolean).join(' • ')}
          </KitText>
        </View>
        {isChosen && <ChosenMark />}
      </View>
    </KitTouchable>
  );
}

/**
 * These two set both the size asked of parseImageUrl and the frame in the styles, so change them
 * together. 130 / 81.25 is a ratio of 1.6.
 */
const width = 130;
const height = 81.25;

const styles = StyleSheet.create({
  search: { paddingHorizontal: KitSpacing.l, paddingBottom: KitSpacing.s },
  status: { flex: 1, justifyContent: 'center' },
  list: { paddingHorizontal: KitSpacing.s, paddingBottom: 150 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    padding: KitSpacing.s,
    borderWidth: 2,
    borderColor: 'transparent',
    borderRadius: 10,
  },
  chosen: {
    borderColor: KitColors.brand,
    backgroundColor: transparentHexColor(KitColors.brand, 0.08),
  },
  picture: {
    width,
    height,
    borderRadius: 6,
    overflow: 'hidden',
    backgroundColor: KitColors.N100,
  },
  fill: { width: '100%', height: '100%' },
  texts: { flex: 1, gap: 2 },
});
