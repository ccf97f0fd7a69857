import { type ComponentRef, useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { VirtualizedListContextResetter } from 'react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListContext';

import { watchKeyboard } from '../fields/watchKeyboard';
import { hostPlatform } from '../host';
import { OwnStyles } from '../OwnStyles';
import { focusFirst, focusLast, makeModal } from './makeModal';
import { OverlayLayer, OverlayLayers } from './OverlayLayer';
import { RootMessages } from './RootMessages';
import type { SheetSurfaceProps } from './SheetSurface';

/** A page that plays a phone has its own bars and modals, which must stay above. */
const isWebsite = hostPlatform === 'web';

/** The container of a sheet: a part of the page above its root, or above the whole page. */
export function SheetSurface(props: SheetSurfaceProps) {
  const { coverScreen = false, avoidKeyboard, isOpen, isModal, onClose, children } = props;
  const layers = useContext(OverlayLayers);
  const view = useRef<ComponentRef<typeof View> & HTMLElement>(null);
  // read at the first render, before a field in the sheet takes the focus
  const [opener] = useState(() => document.activeElement as HTMLElement | null);
  const trapsFocus = isOpen && isModal;
  const close = useEffectEvent(onClose);

  useEffect(() => {
    if (trapsFocus) return makeModal(view.current!, opener, () => close());
  }, [trapsFocus, opener]);

  const [covered, setCovered] = useState(0);
  useEffect(() => (avoidKeyboard ? watchKeyboard(setCovered) : undefined), [avoidKeyboard]);

  const dialog = { role: 'dialog', 'aria-modal': true, 'aria-label': props['aria-label'] } as const;
  const content = (
    <VirtualizedListContextResetter>
      <OverlayLayer isForScreen>{children}</OverlayLayer>
    </VirtualizedListContextResetter>
  );
  const touches = isOpen ? styles.open : styles.closing;
  return createPortal(
    <OwnStyles>
      {trapsFocus && <div tabIndex={0} onFocus={() => focusLast(view.current!)} />}
      <View
        ref={view}
        {...(isModal && dialog)}
        testID={props.testID}
        tabIndex={isModal ? -1 : undefined}
        style={[
          styles.surface,
          touches,
          coverScreen && isWebsite && styles.aboveWebsite,
          { bottom: covered },
        ]}>
        {coverScreen ? (
          // as on phones: its root may begin below the clock
          <SafeAreaProvider style={touches}>
            {content}
            <RootMessages isOnSheet />
          </SafeAreaProvider>
        ) : (
          content
        )}
      </View>
      {trapsFocus && <div tabIndex={0} onFocus={() => focusFirst(view.current!)} />}
    </OwnStyles>,
    coverScreen ? layers.screen : layers.root,
  );
}

const styles = StyleSheet.create({
  surface: {
    ...({
      position: 'fixed',
      outlineStyle: 'none',
      // With "hidden", Safari scrolls to a field that has the focus while the sheet slides in, and stays there.
      overflow: 'clip',
    } as unknown as ViewStyle),
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
  },
  open: { pointerEvents: 'box-none' },
  /** A double press must not reach a button while the sheet closes. */
  closing: { pointerEvents: 'none' },
  /** Above anything on a website that shows our screens, such as a fixed header. */
  aboveWebsite: { zIndex: 2 ** 31 - 1 },
});
