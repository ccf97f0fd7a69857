/*
 * Wraps a message in a div that notices the mouse and, while it is there, tints the row and lays a
 * menu button over the top right corner. Entering is reported by React, leaving by a native
 * listener that is added on entry and removes itself after one call; both set the same state.
 */
import { type CSSProperties, type MouseEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { KitTouchableIcon } from '~/kit/KitComponents';
import { KitColors, KitShadow, KitSpacing } from '~/kit/tokens';
import { isHoverEnabled } from '~/kit/touch/hover';

import type { WithMenuButtonProps } from './WithMenuButton';

/** Shows a button for the menu of a message while the mouse is over the message. */
export function WithMenuButton({ openMenu, children }: WithMenuButtonProps) {
  const { t } = useTranslation('common');
  const [isHovered, setHovered] = useState(false);

  function enter({ currentTarget }: MouseEvent) {
    if (!isHoverEnabled()) return;
    setHovered(true);
    // not React's event, which counts the overlays of a message as parts of it
    currentTarget.addEventListener('mouseleave', () => setHovered(false), { once: true });
  }

  // Without `openMenu` the hover is still recorded but nothing shows, so tint and button appear
  // under a resting mouse once the prop arrives.
  const isShown = isHovered && openMenu;
  return (
    <div onMouseEnter={enter} style={isShown ? hoveredRow : row}>
      {children}
      {isShown && (
        <div style={corner}>
          <KitTouchableIcon
            name="action-h"
            buttonSize={32}
            aria-label={t('more')}
            onPress={openMenu}
            style={[styles.button, KitShadow.s]}
          />
        </div>
      )}
    </div>
  );
}

/**
 * The containing block for `corner`, whose button therefore takes no space and doesn't move the
 * message.
 */
const row: CSSProperties = { position: 'relative' };
const hoveredRow: CSSProperties = { ...row, backgroundColor: KitColors.N50 };
const corner: CSSProperties = { position: 'absolute', top: KitSpacing.xs, right: KitSpacing.m };

const styles = StyleSheet.create({ button: { backgroundColor: KitColors.N0 } });
