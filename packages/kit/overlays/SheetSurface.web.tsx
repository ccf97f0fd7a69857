import { type ComponentRef, useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { focusFirst, focusLast, holdPage } from './holdPage';
import { OverlayLayer, OverlayLayers } from './OverlayLayer';
import { RootMessages } from './RootMessages';
import type { SheetSurfaceProps } from './SheetSurface';

/** What a sheet lies on: a part of the page above the root, or above everything. */
export function SheetSurface(props: SheetSurfaceProps) {
  const { coverScreen = false, isOpen, isModal, onClose, children } = props;
  const layers = useContext(OverlayLayers);
  const view = useRef<ComponentRef<typeof View> & HTMLElement>(null);
  // read before a field in the sheet takes the focus
  const [opener] = useState(() => document.activeElement as HTMLElement | null);
  const isHolding = isOpen && isModal;
  const close = useEffectEvent(onClose);

  useEffect(() => {
    if (isHolding) return holdPage(view.current!, opener, () => close());
  }, [isHolding, opener]);

  const dialog = { role: 'dialog', 'aria-modal': true, 'aria-label': props['aria-label'] } as const;
  return createPortal(
    <>
      {isHolding && <div tabIndex={0} onFocus={() => focusLast(view.current!)} />}
      <View
        ref={view}
        {...(isModal && dialog)}
        testID={props.testID}
        tabIndex={isModal ? -1 : undefined}
        // who presses twice presses nothing that is already on its way out
        pointerEvents={isOpen ? 'box-none' : 'none'}
        style={styles.surface}>
        <OverlayLayer isForScreen>{children}</OverlayLayer>
        {coverScreen && <RootMessages isOnSheet />}
      </View>
      {isHolding && <div tabIndex={0} onFocus={() => focusFirst(view.current!)} />}
    </>,
    coverScreen ? layers.screen : layers.root,
  );
}

const styles = StyleSheet.create({
  surface: {
    ...({ position: 'fixed', outlineStyle: 'none' } as unknown as ViewStyle),
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    overflow: 'hidden',
  },
});
