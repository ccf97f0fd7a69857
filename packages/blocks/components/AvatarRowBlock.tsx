/*
 * Shows the profile from the shell context as a menu row that fades in once the profile exists.
 * Until then it renders nothing, and a press passes the block's action to the page. Without an
 * action the row has no press handler.
 */
import { useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';

import { KitAvatar, KitTouchable, MenuRow } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { KitShadow } from '~/kit/tokens';
import { createAnimation } from '~/kit/touch/feedback';
import { useSchemeColors } from '~/kit/useSchemeColors';

import type { BlockProps } from '../BlockData';
import { useBlockPageContext } from '../page/BlockPageContext';

interface AvatarRowBlockProps extends Pick<BlockProps, 'action'> {
  subtitle?: string;
}

/** The photo and name of the signed-in user. */
export function AvatarRowBlock({ action, subtitle }: AvatarRowBlockProps) {
  const colors = useSchemeColors();
  const profile = useShellContext().user?.profile;
  const { edgeSpacing } = useScreenContext();
  const { dispatchAction } = useBlockPageContext();

  // The initializer creates the value once, so that later renders continue the same fade instead
  // of starting again from 0.
  const [opacity] = useState(() => new Animated.Value(0));
  const hasProfile = Boolean(profile);
  // Depends on whether there is a profile, not on the profile object, so an updated name or photo
  // doesn't run the animation again.
  useEffect(() => {
    if (hasProfile) createAnimation(opacity, 1, 500, Easing.ease).start();
  }, [hasProfile, opacity]);

  // This return must stay below the hooks, because React needs the same hooks in the same order on
  // every render.
  if (!profile) return null;
  const { fullName, firstName = '', lastName = '', photoUrl, initials } = profile;
  // An empty `fullName` also falls back to the two parts.
  const name = fullName || `${firstName} ${lastName}`;
  return (
    <Animated.View style={{ opacity }}>
      <KitTouchable
        ripple={false}
        underlayColor={colors.pressed}
        onPress={action && (() => void dispatchAction(action))}>
        <MenuRow
          picture={
            <KitAvatar
              size={36}
              imageUrl={photoUrl}
              initials={initials}
              nickname={name}
              style={KitShadow.m}
            />
          }
          title={name}
          subtitle={subtitle}
          icon="edit"
          style={{ marginHorizontal: edgeSpacing }}
        />
      </KitTouchable>
    </Animated.View>
  );
}
