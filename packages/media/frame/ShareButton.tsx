/*
 * Renders a share button together with the modal that it opens in browsers. Both work with one
 * anchor object: `measure` updates it from the wrapping view, and the modal gets it as its target.
 * On phones, the link goes to the shell's share handler and the modal stays closed.
 */
import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';

import { dispatch } from '~/kit/dispatch';
import { hostPlatform } from '~/kit/host';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';
import { IconTextButton } from '~/player/share/IconTextButton';
import { createPopoverAnchor, moveAnchor } from '~/player/share/popoverPosition';
import { ShareModal } from '~/player/share/ShareModal';

interface ShareButtonProps {
  /** The button does nothing without one. */
  shortLink: string;
  text?: string;
  'aria-label'?: string;
  iconBackgroundColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** Shares a link: through the phone's own share sheet, or with a popover in browsers. */
export function ShareButton({ shortLink, style, ...button }: ShareButtonProps) {
  const [isOpen, setOpen] = useState(false);
  // The function itself is passed, so React calls it once and the anchor stays the same object
  // across renders.
  const [anchor] = useState(createPopoverAnchor);
  const circle = useRef<ComponentRef<typeof View>>(null);
  const isSmall = useSizeClass().sizeClassV2 < SizeClassV2.S;

  const measure = () => moveAnchor(anchor, circle.current);

  // the popover follows the button while the page scrolls behind it
  useEffect(() => {
    if (!isOpen || hostPlatform !== 'web') return;
    addEventListener('resize', measure);
    // Scroll events of inner elements don't bubble up to the window, so only the capture phase
    // sees them.
    addEventListener('scroll', measure, true);
    return () => {
      removeEventListener('resize', measure);
      // The capture flag must match the one used for adding, or the listener would stay
      // registered.
      removeEventListener('scroll', measure, true);
    };
  });

  function share() {
    if (!shortLink) return;
    if (hostPlatform === 'web') {
      // The anchor needs its position before the popover opens.
      measure();
      setOpen(true);
    } else {
      void dispatch({ handler: 'share', shareUrl: shortLink });
    }
  }

  return (
    <View ref={circle} style={style}>
      <IconTextButton icon="share" onPress={share} {...button} />
      <ShareModal
        isOpen={isOpen}
        onClose={() => setOpen(false)}
        anchorBottom={isSmall}
        shortLink={shortLink}
        targetRef={anchor}
      />
    </View>
  );
}
