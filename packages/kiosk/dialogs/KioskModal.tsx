/*
 * Draws a centred white card in an animated sheet, with an optional heading, a body that may
 * scroll and an optional footer. On native platforms the sheet moves to the dialog layer if there
 * is one; without a layer it is told to cover the screen itself. The caller owns the visibility,
 * and the component only remembers whether the closing animation has ended, so that it stays
 * mounted until then. Opening and closing are also told to the kiosk's context.
 */
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitLoader, KitText, KitTouchableIcon } from '~/kit/KitComponents';
import { useKeyboardContext } from '~/kit/navigation/KeyboardContext';
import { OnWhite } from '~/kit/OnWhite';
import { Sheet } from '~/kit/overlays/Sheet';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitRadius, KitShadow, KitSpacing } from '~/kit/tokens';

import { touchHeight } from '../inputs/KioskButton';
import { useKioskContext } from '../KioskContext';
import { OnDialogLayer, useHasDialogLayer } from './DialogLayer';
import { ScrollViewWrapper } from './ScrollViewWrapper';

interface KioskModalProps {
  isVisible: boolean;
  title?: string;
  subtitle?: string;
  graySubtitle?: boolean;
  centerTitle?: boolean;
  /**
   * Needs a title or subtitle, because the button sits in the row of the heading.
   */
  showCloseButton?: boolean;
  /** Shows a loader instead of the content. A touch beside the dialog doesn't close it then. */
  isLoading?: boolean;
  /**
   * Only a request: the dialog stays until the caller turns isVisible off.
   */
  onClose(): void;
  /** Called after the closing animation. */
  onModalHide?(): void;
  /** Stays below the body, which scrolls. */
  footer?: ReactNode;
  enableScroll?: boolean;
  /**
   * Default: 500. The card takes at most 95% of the room around it, so in a width of 400 it is 380
   * wide.
   */
  width?: number;
  /** Keeps its own height while the keyboard is open. */
  smallContent?: boolean;
  /** True for the dialog that asks whether anybody is still there. */
  isResetModal?: boolean;
  children?: ReactNode;
}

/** The dialog of the kiosk. While one is open, the kiosk doesn't count as left alone. */
export function KioskModal({ isResetModal = false, ...props }: KioskModalProps) {
  const { isVisible, isLoading = false, width = 500, smallContent = false } = props;
  const { windowWidth, windowHeight } = useSizeClass();
  const { keyboardEvent } = useKeyboardContext();
  const hasLayer = useHasDialogLayer();
  // The question whether anybody is still there must not count as use, or the kiosk would seem
  // occupied just because it asks.
  useModalInteraction(isVisible && !isResetModal);
  // on the layer, the dialog that has opened last must be the last child
  const [isGone, setGone] = useState(!isVisible);
  // Set while rendering, so React repeats the render at once, before it shows the empty result of
  // this pass. The dialog is thereby mounted anew at each opening after a full close, which puts
  // it last on the layer.
  if (isVisible && isGone) setGone(false);
  if (isGone) return null;

  // In landscape an open keyboard leaves little height, so the card gets a fixed low one: a window
  // of 1024 by 768 is affected, one of 768 by 1024 is not.
  const isLow = keyboardEvent.show && windowWidth > windowHeight && !smallContent;
  return (
    <OnDialogLayer>
      <Sheet
        coverScreen={!hasLayer}
        isVisible={isVisible}
        aria-label={props.title}
        onClose={props.onClose}
        onModalHide={() => {
          // Has to wait for the end of the animation. Leaving the tree as soon as isVisible is
          // false would cut the animation off.
          setGone(true);
          props.onModalHide?.();
        }}
        closeOnBackdropPress={!isLoading}
        avoidKeyboard
        animationIn="rise"
        animationOut="sink"
        animationInTiming={225}
        animationOutTiming={225}
        fadesBackdrop={false}
        style={styles.screen}>
        <View style={[styles.card, { width }, isLow && styles.low]}>
          <OnWhite>
            {isLoading ? <KitLoader style={styles.loader} /> : <Content {...props} />}
          </OnWhite>
        </View>
      </Sheet>
    </OnDialogLayer>
  );
}

/** Tells the kiosk that a dialog is open. */
function useModalInteraction(isOpen: boolean) {
  const { setModalInteraction } = useKioskContext();
  // Calls the newest setModalInteraction without being a dependency. Otherwise a new function from
  // the context would report false and then true while the dialog simply stays open.
  const tell = useEffectEvent(setModalInteraction);
  useEffect(() => {
    if (!isOpen) return;
    void tell(true);
    // Runs when the dialog closes and also when it is unmounted while open, so the kiosk isn't
    // left believing that a dialog is still there.
    return () => void tell(false);
  }, [isOpen]);
}

/**
 * Replaced by the loader while isLoading is true, so state inside the children is lost and starts
 * afresh afterwards.
 */
function Content({
  title,
  subtitle,
  centerTitle,
  enableScroll = false,
  ...props
}: Omit<KioskModalProps, 'isResetModal'>) {
  const { t } = useTranslation('common');
  const [hasMoreBelow, setMoreBelow] = useState(false);
  return (
    <>
      {title || subtitle ? (
        <View style={styles.heading}>
          <View style={[styles.titleRow, centerTitle && styles.centered]}>
            <KitText
              role="heading"
              extraBold
              black
              fontSize={24}
              lineHeight={28}
              center={centerTitle}
              style={styles.title}>
              {title}
            </KitText>
            {props.showCloseButton && (
              <KitTouchableIcon
                name="remove"
                size={16}
                buttonSize={touchHeight}
                aria-label={t('buttonTitleClose')}
                onPress={props.onClose}
                style={styles.closeButton}
              />
            )}
          </View>
          {subtitle ? (
            <KitText black={!props.graySubtitle} fontSize={18} lineHeight={24} center={centerTitle}>
              {subtitle}
            </KitText>
          ) : null}
        </View>
      ) : null}
      <ScrollViewWrapper
        scrollEnabled={enableScroll}
        alwaysBounceVertical={false}
        keyboardShouldPersistTaps="handled"
        onEndReached={enableScroll ? atEnd => setMoreBelow(!atEnd) : undefined}
        style={styles.body}>
        {props.children}
      </ScrollViewWrapper>
      {props.footer && <View style={hasMoreBelow && styles.footerAbove}>{props.footer}</View>}
    </>
  );
}

/**
 * The body is as high as its content and is the part that shrinks once the card reaches its
 * maximum height, which keeps heading and footer in view. The negative margin lets the large touch
 * area of the close button reach into the padding instead of making the title row higher.
 */
const styles = StyleSheet.create({
  screen: { alignItems: 'center', justifyContent: 'center' },
  card: {
    ...StyleSheet.flatten(KitShadow.l),
    maxWidth: '95%',
    maxHeight: '90%',
    padding: KitSpacing.xl,
    borderRadius: KitRadius.xl,
    backgroundColor: KitColors.N0,
  },
  low: { height: 364 },
  loader: { marginVertical: 75, alignSelf: 'center' },
  heading: { gap: KitSpacing.s, marginBottom: KitSpacing.l },
  titleRow: { flexDirection: 'row', justifyContent: 'space-between' },
  centered: { justifyContent: 'center' },
  title: { flexShrink: 1 },
  closeButton: { margin: -KitSpacing.l },
  body: { flexGrow: 0, flexShrink: 1 },
  /** A shadow over the body says that it goes on below. */
  footerAbove: {
    zIndex: 1,
    backgroundColor: KitColors.N0,
    boxShadow: '0px -16px 12px -12px rgba(0, 0, 0, 0.15)',
  },
});
