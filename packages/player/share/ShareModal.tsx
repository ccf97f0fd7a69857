/*
 * Offers three ways to pass on a short link, inside an `AnchoredPopover` that gets the anchor and
 * the open state unchanged. Copying goes through the clipboard and the shell's message bar, while
 * the other two open a web page with the link in its address. All three end in `close`, which
 * tells the caller to close the popover and which target was used.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import settings from '#settings';

import { openLink } from '~/kit/html/links';
import { KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { copyToClipboard } from '~/kit/utilities/copyToClipboard';

import { AnchoredPopover } from './AnchoredPopover';
import { IconTextButton } from './IconTextButton';
import type { PopoverAnchor } from './popoverPosition';

export type ShareTarget = 'link-copied' | 'facebook' | 'x';

interface ShareModalProps {
  isOpen?: boolean;
  onClose?(): void;
  /** The button that opens it. Create it with `createPopoverAnchor`. */
  targetRef: PopoverAnchor;
  /** Shows a sheet at the bottom, for small windows. */
  anchorBottom?: boolean;
  shortLink?: string;
  onSendAnalytics?(target: ShareTarget): void;
}

/** Offers to copy a link or to share it. Phones have their own share sheet. */
export function ShareModal({
  onClose = () => {},
  shortLink = '',
  onSendAnalytics,
  ...popover
}: ShareModalProps) {
  const { t } = useTranslation('mediaDetail');
  const { dispatchEvent } = useShellContext();

  // For a chosen target only. Dismissing the popover calls `onClose` directly, so no target is
  // reported then.
  function close(target: ShareTarget) {
    onClose();
    onSendAnalytics?.(target);
  }
  async function copy() {
    // Waits for the clipboard, so the message appears only after the copy has succeeded.
    if (await copyToClipboard(shortLink))
      dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: t('linkCopied') });
    close('link-copied');
  }
  // Returns a handler, so nothing opens while rendering. The link is appended as it is, so
  // `address` must end with the name of an open query parameter, such as `url=`.
  const open = (address: string, target: ShareTarget) => () => {
    void openLink(address + shortLink);
    close(target);
  };
  // Must keep `href=` as its last part, because `open` puts the short link right behind it.
  const facebook = `https://www.facebook.com/dialog/share?app_id=${settings.facebookAppId}&display=popup&href=`;

  // `left-start` puts the card to the left of the button with their tops aligned. The card does
  // not grow with its content, so 300 by 161 has to hold the title and the row of buttons; adjust
  // it when either changes.
  return (
    <AnchoredPopover {...popover} onClose={onClose} position="left-start" width={300} height={161}>
      <View style={styles.content}>
        <KitText bold black center numberOfLines={1} fontSize={22}>
          {t('share')}
        </KitText>
        <View style={styles.targets}>
          <IconTextButton
            icon="linked"
            iconBackgroundColor={KitColors.N100}
            iconColor={KitColors.N1000}
            text={t('copyLink')}
            onPress={copy}
          />
          <IconTextButton
            icon="facebook"
            iconBackgroundColor={KitColors.facebook}
            iconColor={KitColors.N0}
            text={t('facebook')}
            onPress={open(facebook, 'facebook')}
          />
          <IconTextButton
            icon="x-logo"
            iconBackgroundColor={KitColors.N1000}
            iconColor={KitColors.N0}
            text={t('x')}
            onPress={open('https://x.com/intent/tweet?url=', 'x')}
          />
        </View>
      </View>
    </AnchoredPopover>
  );
}

/**
 * `space-evenly` shares the row's spare width around the buttons, so they need no margins of their
 * own.
 */
const styles = StyleSheet.create({
  content: { gap: KitSpacing.l, paddingVertical: KitSpacing.l },
  targets: { flexDirection: 'row', justifyContent: 'space-evenly' },
});
