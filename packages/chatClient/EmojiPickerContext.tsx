import { createContext, type ReactNode, useContext, useId, useState } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';

import { KitEmojiPicker, KitModalV2 } from '~/kit/KitComponents';

interface Emoji {
  emoji: string;
}

interface EmojiPickerValue {
  isEmojiPickerOpen: boolean;
  setIsEmojiPickerOpen(isOpen: boolean): void;
  /** The emoji that was just chosen. It is set for one update only. */
  selectedEmoji?: Emoji;
  setSelectedEmoji(emoji?: Emoji): void;
  /** The view that opened the picker last. */
  _activeView?: string;
  _setActiveView(view: string): void;
}

const EmojiPickerContext = createContext<EmojiPickerValue>({
  isEmojiPickerOpen: false,
  setIsEmojiPickerOpen() {},
  setSelectedEmoji() {},
  _setActiveView() {},
});

/**
 * Opens the emoji picker, and returns the emoji that was chosen for this view. With `isForAllViews` it
 * returns every emoji, whichever view opened the picker.
 */
export function useEmojiPickerContext(isForAllViews = false): EmojiPickerValue {
  const context = useContext(EmojiPickerContext);
  const view = useId();
  const isOwn = isForAllViews || context._activeView === view;
  return {
    ...context,
    selectedEmoji: isOwn ? context.selectedEmoji : undefined,
    setIsEmojiPickerOpen(isOpen) {
      context._setActiveView(view);
      context.setIsEmojiPickerOpen(isOpen);
    },
  };
}

interface EmojiPickerProviderProps {
  /** Shows the picker as a sheet at the bottom. */
  isSmall?: boolean;
  children?: ReactNode;
}

/** One emoji picker for all views inside. */
export function EmojiPickerProvider({ isSmall = false, children }: EmojiPickerProviderProps) {
  const [isEmojiPickerOpen, setIsEmojiPickerOpen] = useState(false);
  const [selectedEmoji, setSelectedEmoji] = useState<Emoji>();
  const [_activeView, _setActiveView] = useState<string>();
  const { height } = useWindowDimensions();

  function choose(emoji: Emoji) {
    setSelectedEmoji(emoji);
    setIsEmojiPickerOpen(false);
    setTimeout(setSelectedEmoji, 0, undefined); // so that the same emoji can be chosen again
  }

  return (
    <EmojiPickerContext
      value={{
        isEmojiPickerOpen,
        setIsEmojiPickerOpen,
        selectedEmoji,
        setSelectedEmoji: emoji => (emoji ? choose(emoji) : setSelectedEmoji(undefined)),
        _activeView,
        _setActiveView,
      }}>
      {children}
      <KitModalV2
        isVisible={isEmojiPickerOpen}
        onClose={() => setIsEmojiPickerOpen(false)}
        anchorBottom={isSmall}
        coverScreen
        noScrollView
        modalStyle={[styles.panel, isSmall && styles.sheet, { height: height * 0.75 }]}>
        <KitEmojiPicker onEmojiSelected={choose} />
      </KitModalV2>
    </EmojiPickerContext>
  );
}

const styles = StyleSheet.create({
  panel: { width: 420, maxWidth: '100%', padding: 0, overflow: 'hidden' },
  sheet: { width: '100%', paddingBottom: 0 },
});
