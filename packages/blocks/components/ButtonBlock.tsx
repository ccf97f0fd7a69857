/*
 * Draws a button in the margins of its block and routes a press in one of two ways. A sign-in
 * action goes to the shell as an event, and any other action goes to the page's dispatcher. The
 * loading state follows the same split: page fetching drives it for a sign-in, local state for the
 * rest.
 */
import { useState } from 'react';
import { View, type ViewStyle } from 'react-native';

import type { IconName } from '~/kit/icons/KitIconTable';
import { KitButton } from '~/kit/KitComponents';
import type { ShellAction } from '~/kit/ShellAction';
import { useShellContext } from '~/kit/ShellContext';
import { useScreenContext } from '~/kit/sizes/ScreenContext';

import type { BlockProps } from '../BlockData';
import { getBlockMargins } from '../blockStyle';
import { useBlockPageContext } from '../page/BlockPageContext';
import { alignments } from './alignments';

interface ButtonBlockProps extends BlockProps {
  title?: string;
  secondary?: boolean;
  color?: string;
  textColor?: string;
  icon?: IconName;
  /** "content" makes the button as wide as its content. Only then `align` has an effect. */
  width?: string;
  align?: string;
  containerStyle?: ViewStyle;
}

export function ButtonBlock({
  title = 'New Button',
  secondary = true,
  color,
  textColor,
  icon,
  width,
  align = 'center',
  action,
  insetStyle,
  containerStyle,
  ...block
}: ButtonBlockProps) {
  const { edgeSpacing } = useScreenContext({ fixedSpacingType: block.horizontalSpacing });
  const { dispatchEvent, tokens } = useShellContext();
  const { dispatchAction, isBlockPageFetching } = useBlockPageContext();
  const [isBusy, setBusy] = useState(false);
  // Decides both what a press does and which loading state counts, so the two can't disagree.
  const signsIn = isSignIn(action);
  // after a sign-in the page reloads, usually without this button
  const isPageReloading = Boolean(tokens.user) && isBlockPageFetching;
  // An `align` that the table doesn't know falls back to the start: the `??` catches the missing
  // entry.
  const isSmall = width === 'content';

  // The sign-in branch returns before the busy state is set, as its spinner comes from
  // `isPageReloading` instead.
  async function press() {
    if (signsIn) return dispatchEvent({ type: 'AUTHENTICATE_USER', openInNewTab: true });
    setBusy(true); // an action that needs the user's location may take a while
    await dispatchAction(action);
    setBusy(false);
  }

  return (
    <View style={[getBlockMargins(block), insetStyle, containerStyle]}>
      <View style={{ marginHorizontal: edgeSpacing }}>
        <KitButton
          title={title}
          secondary={secondary}
          color={color}
          textColor={textColor}
          icon={icon}
          small={isSmall}
          style={isSmall ? { alignSelf: alignments[align] ?? 'flex-start' } : undefined}
          isLoading={signsIn ? isPageReloading : isBusy}
          onPress={press}
        />
      </View>
    </View>
  );
}

/**
 * Tests that the key `appKey` is present, not its value: `{ handler: 'auth', appKey: undefined }`
 * counts, `{ handler: 'auth' }` doesn't. A missing action gives false.
 */
const isSignIn = (action?: ShellAction) =>
  action?.handler === 'auth' && Object.hasOwn(action, 'appKey');
