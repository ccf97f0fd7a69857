/*
 * Explains swiping in a dark modal over the reader, with a drawn phone on which a finger moves a
 * page aside. An entry in the device storage decides whether the guide is due, and the entry is
 * written as soon as the guide is visible. Closing it only clears the local state.
 */
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitButton, KitModalV2, KitText } from '~/kit/KitComponents';
import { useScreenshotAppKey } from '~/kit/ScreenshotContext';
import { useScreenVisibility } from '~/kit/ScreenVisibility';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';

import { retrieveGlobalDataFromDevice, saveGlobalDataToDevice } from '../deviceStorage';
import { MoveLeft } from './MoveLeft';

const key = '@bibleSwipeGuidePresented';

/** Shows how to turn the pages, once on each device. */
export function SwipeOverlay() {
  const { t } = useTranslation('bible');
  const screenshotAppKey = useScreenshotAppKey();
  const [isDue, setDue] = useState(false);
  const isScreenVisible = useScreenVisibility();

  useEffect(() => {
    // Screenshots should show the reader itself, so the guide never becomes due for them.
    if (screenshotAppKey) return;
    // A successful read changes nothing. Only a rejected one makes the guide due.
    retrieveGlobalDataFromDevice(key).catch(() => setDue(true));
  }, [screenshotAppKey]);

  // While another screen covers the reader, the guide stays due but hidden, and it isn't saved as
  // presented before the user could see it.
  const isVisible = isDue && isScreenVisible;
  // Saves when the guide appears and not when it closes, so it also counts as presented if the app
  // is quit while it is open.
  useEffect(() => {
    if (isVisible) saveGlobalDataToDevice(key, true).catch(() => {}); // then it shows again next time
  }, [isVisible]);

  return (
    <KitModalV2
      isVisible={isVisible}
      onClose={() => setDue(false)}
      coverScreen
      noScrollView
      animationIn="fadeIn"
      animationOut="fadeOut"
      animationInTiming={fadeMs}
      animationOutTiming={fadeMs}
      backdropOpacity={0}
      modalStyle={styles.screen}>
      <View style={styles.middle}>
        <SwipingFinger />
        <KitText white semiBold center marginTop={KitSpacing.m}>
          {t('swipeOverlayModal.description')}
        </KitText>
      </View>
      <KitButton
        color={KitColors.N0}
        textColor={KitColors.N900}
        title={t('swipeOverlayModal.button')}
        onPress={() => setDue(false)}
        style={styles.button}
      />
    </KitModalV2>
  );
}

/** A phone on which a finger turns a page. */
const SwipingFinger = () => (
  <View aria-hidden style={styles.phone}>
    <MoveLeft distance={phoneWidth} style={styles.pages}>
      <Page />
      <Page />
    </MoveLeft>
    <MoveLeft distance={phoneWidth / 2} style={styles.finger} />
  </View>
);

/**
 * The width of 0 draws an invisible line, which splits the page into paragraphs of five and four
 * lines. The list never changes, so the index will do as a key.
 */
const Page = () => (
  <View style={styles.page}>
    {[60, 100, 90, 100, 70, 0, 100, 85, 95, 40].map((width, index) => (
      <View key={index} style={[styles.line, { width: `${width}%` }]} />
    ))}
  </View>
);

const fadeMs = 250;
/**
 * Has to stand above `styles`, which reads it while the module loads. The row with both pages is 2
 * × 150 = 300 wide, and moving it by 150 replaces the first page with the second. The finger
 * covers only 75 in the same time, so the two stay in step.
 */
const phoneWidth = 150;

const styles = StyleSheet.create({
  screen: {
    width: '100%',
    maxWidth: '100%',
    height: '100%',
    paddingHorizontal: KitSpacing.xl,
    paddingBottom: 80,
    borderRadius: 0,
    backgroundColor: 'rgba(0,0,0,0.8)',
  },
  button: { alignSelf: 'center', width: '100%', maxWidth: 400 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  phone: {
    width: phoneWidth,
    height: 250,
    flexShrink: 1, // in a low window, the text below it needs the room
    borderWidth: 2,
    borderRadius: KitRadius.xl,
    borderColor: KitColors.N0,
    backgroundColor: KitColors.N900,
    overflow: 'hidden',
  },
  pages: { flexDirection: 'row', width: 2 * phoneWidth },
  page: { width: phoneWidth, gap: KitSpacing.m, padding: KitSpacing.l },
  line: { height: 6, borderRadius: 3, backgroundColor: KitColors.N500 },
  finger: {
    position: 'absolute',
    right: KitSpacing.l,
    bottom: 50,
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: KitColors.N0,
  },
});
