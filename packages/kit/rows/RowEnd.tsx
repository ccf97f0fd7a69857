import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { hostPlatform } from '../host';
import { KitIcon } from '../icons/KitIcon';
import type { IconName } from '../icons/KitIconTable';
import { KitColors, KitRadius, KitSpacing } from '../tokens';
import { KitTouchable } from '../touch/KitTouchable';
import { useSchemeColors } from '../useSchemeColors';
import { KitBadge } from './KitBadge';

export interface RowEndProps {
  rightElement?: ReactNode;
  /** Shown in a badge, also when it is 0. */
  count?: number;
  /** Shown when the row can be pressed; an empty text hides it. */
  rightIcon?: IconName | '';
  showRightIconOnAndroid?: boolean;
  /** Shown with `onRightActionPress`; an empty text hides it. */
  rightActionIcon?: IconName | '';
  onRightActionPress?(): void;
  /** The right action's label for screen readers. Default: the icon's name. */
  rightActionLabel?: string;
  /** Replaces the right icon and the right action. */
  CustomActions?: ReactNode;
  iconColor?: string;
  iconSize?: number;
  onPress?(): void;
}

export const hasRightAction = (props: RowEndProps) =>
  Boolean(props.onRightActionPress) && props.rightActionIcon !== '' && !props.CustomActions;

function hasRightIcon({ onPress, rightIcon, CustomActions, showRightIconOnAndroid }: RowEndProps) {
  if (!onPress || rightIcon === '' || CustomActions) return false;
  return hostPlatform !== 'android' || Boolean(showRightIconOnAndroid);
}

/** The right end of a row: an element, a count, an icon and an action. */
export function RowEnd(props: RowEndProps & { alignsToTop: boolean }) {
  const { rightElement, count, CustomActions, iconColor, iconSize = 20, alignsToTop } = props;
  const colors = useSchemeColors();
  return (
    <>
      {rightElement ? <View style={styles.spaced}>{rightElement}</View> : null}
      {typeof count === 'number' && (
        <KitBadge size="l" text={String(count)} style={styles.spaced} />
      )}
      {hasRightIcon(props) && (
        <View aria-hidden>
          <KitIcon
            name={props.rightIcon || 'arrow-right'}
            size={iconSize}
            color={iconColor || KitColors.N200}
          />
        </View>
      )}
      {hasRightAction(props) && (
        <KitTouchable
          ripple={false}
          aria-label={props.rightActionLabel}
          onPress={props.onRightActionPress}
          style={[styles.action, alignsToTop && styles.lowAction]}>
          <KitIcon
            name={props.rightActionIcon || undefined}
            size={iconSize}
            color={iconColor || colors.text}
          />
        </KitTouchable>
      )}
      {CustomActions}
    </>
  );
}

/** Makes the pressable area larger than the icon. */
const reach = KitSpacing.m;

const styles = StyleSheet.create({
  spaced: { marginRight: KitSpacing.s },
  action: { padding: reach, margin: -reach, borderRadius: KitRadius.full },
  lowAction: { marginTop: KitSpacing.s - reach },
});
