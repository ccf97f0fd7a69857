/*
 * Searches for GIFs while the user types, lets one be chosen and sends it. The text settles into
 * `query`, which decides what `useLoad` fetches: trending GIFs when it is empty, otherwise the
 * results of a search. A press on a picture stores its address in `chosen`, and sending measures
 * that picture before the message is dispatched. While a thread is open, the ids from the store go
 * along with the message.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type DimensionValue, Image, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { parentMessageIdSelector, sendToChannelSelector } from '~/chatCore/store/chatSelectors';
import type { ChatThunk } from '~/chatCore/store/chatStore';
import { sendGifMessage } from '~/chatCore/store/messageActions';
import { useSettledText } from '~/kit/hooks/useSettledText';
import {
  KitImage,
  KitInput,
  KitLoader,
  KitText,
  KitTouchable,
  LoadStatus,
} from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { useLoad } from '~/kit/loading/useLoad';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';

import { ChosenMark } from './ChosenMark';
import { fetchTrendingGifs, searchGifs } from './GifService';
import { PickerPage } from './PickerPage';
import { ratioOf } from './ratioOf';
import { type PickerProps, useClosePicker } from './useClosePicker';
import { usePageChannel } from './usePageChannel';
import { useSend } from './useSend';

/**
 * How long the text has to rest before it is searched, so that typing a word doesn't cause a
 * request for each letter.
 */
const typingMs = 700;

/** In browsers, `Image.getSize` returns no promise. */
const getSize = (uri: string) =>
  new Promise<{ width: number; height: number }>((resolve, reject) =>
    Image.getSize(uri, (width, height) => resolve({ width, height }), reject),
  );

/** Lets people search for a GIF and send it. */
export function GifModal({ togglePopup }: PickerProps) {
  const { t } = useTranslation(['messaging', 'common', 'search']);
  const channel = usePageChannel();
  const parentMessageId = useSelector(parentMessageIdSelector);
  const sendToChannel = useSelector(sendToChannelSelector);
  // Only medium windows get three columns; small and large ones get two. The list uses this number
  // as its `key` as well, because React Native lists can't change `numColumns` while mounted, and
  // a new key mounts a new one.
  const columns = useSizeClass().sizeClass === SizeClass.Medium ? 3 : 2;
  const close = useClosePicker({ togglePopup });
  const { send, isSending } = useSend(close);
  const [text, setText] = useState('');
  // The address of the picture, or undefined. Only a press changes it, so the choice outlasts a
  // new search, even if its picture is no longer in the results.
  const [chosen, setChosen] = useState<string>();

  const query = useSettledText(text, typingMs);
  // The query is part of the key, so each search has its own result. With `keepsLast` off, the
  // pictures of the previous search aren't shown for the next one. The signal is passed on so that
  // a request can be aborted.
  const gifs = useLoad(
    ['gifs', query],
    ({ signal }) => (query ? searchGifs(query, signal) : fetchTrendingGifs(signal)),
    { isPublic: true, keepsLast: false },
  );
  // True from the first keystroke until the text has settled. The loader then replaces the list,
  // which still belongs to the old query.
  const isTyping = text !== query;

  // Returns a thunk, so that measuring the picture is part of what `send` waits for, not a step
  // before it.
  const sendChosen =
    (uri: string): ChatThunk =>
    async dispatch => {
      // A picture that can't be measured turns into undefined, and the thunk resolves to false
      // without sending a message. Its ratio would be unknown otherwise.
      const size = await getSize(uri).catch(() => undefined);
      if (!size) return false;
      const gif = { data: { uri, ratio: ratioOf(size) } };
      return dispatch(sendGifMessage(channel, gif, parentMessageId, sendToChannel));
    };

  return (
    <PickerPage
      togglePopup={togglePopup}
      isSending={isSending}
      title={t('messaging:titleSelectGif')}
      onClose={close}
      onSend={chosen ? () => void send(sendChosen(chosen)) : undefined}>
      <KitInput
        placeholder={t('messaging:searchTenor')}
        aria-label={t('messaging:searchTenor')}
        value={text}
        onChangeText={setText}
        style={styles.search}
      />
      {isTyping || !gifs.data ? (
        <View style={styles.status}>{isTyping ? <KitLoader /> : <LoadStatus load={gifs} />}</View>
      ) : (
        <KitList
          key={columns}
          numColumns={columns}
          data={gifs.data}
          keyExtractor={uri => uri}
          keyboardShouldPersistTaps="handled"
          ListEmptyComponent={<KitText center>{t('search:noResultsTitle_default')}</KitText>}
          keyboardDismissMode="on-drag"
          contentContainerStyle={styles.grid}
          renderItem={({ item, index }) => (
            <SelectableGifImage
              width={`${100 / columns}%`}
              label={`${t('common:gif')} ${index + 1}`}
              uri={item}
              isSelected={item === chosen}
              onPress={() => setChosen(item === chosen ? undefined : item)}
            />
          )}
        />
      )}
    </PickerPage>
  );
}

interface SelectableGifImageProps {
  /**
   * A share of the row, such as 50% for two columns. The space between the pictures is padding
   * inside the cell, so the shares can add up to the full width.
   */
  width: DimensionValue;
  label: string;
  uri: string;
  isSelected: boolean;
  onPress(): void;
}

const SelectableGifImage = ({
  width,
  label,
  uri,
  isSelected,
  onPress,
}: SelectableGifImageProps) => (
  <View style={[styles.cell, { width }]}>
    <KitTouchable
      role="button"
      aria-label={label}
      aria-pressed={isSelected}
      borderRadius={3}
      onPress={onPress}>
      <View style={styles.picture}>
        <KitImage source={{ uri }} style={styles.fill} />
        {isSelected && <ChosenMark />}
      </View>
    </KitTouchable>
  </View>
);

/**
 * The grid has 4 less padding than the search field, because each cell adds 4 of its own. The
 * outer pictures thus line up with the field.
 */
const styles = StyleSheet.create({
  search: { paddingHorizontal: KitSpacing.l, paddingBottom: KitSpacing.s },
  status: { flex: 1, justifyContent: 'center' },
  grid: { paddingHorizontal: KitSpacing.l - 4, paddingBottom: 96 },
  cell: { padding: 4 },
  picture: { height: 160, borderRadius: 3, overflow: 'hidden', backgroundColor: KitColors.N100 },
  fill: { width: '100%', height: '100%' },
});
