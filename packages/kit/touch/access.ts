import type { TouchableHighlightProps } from 'react-native';

/** How a screen reader and the keyboard meet a surface that can be pressed. */
export interface Access extends Pick<
  TouchableHighlightProps,
  | 'aria-label'
  | 'aria-busy'
  | 'aria-checked'
  | 'aria-disabled'
  | 'aria-expanded'
  | 'aria-selected'
  | 'accessibilityHint'
> {
  role?: 'button' | 'checkbox' | 'link' | 'menuitem' | 'radio' | 'switch' | 'tab';
  /** Other controls stand inside the surface. */
  holdsControls?: boolean;
}

type Pressable = Access & Pick<TouchableHighlightProps, 'onPress'>;

/** React Native's touchables know only the older names of what they tell a screen reader. */
export function withAccess<Props extends Pressable>({
  role,
  holdsControls,
  'aria-busy': busy,
  'aria-checked': checked,
  'aria-expanded': expanded,
  'aria-selected': selected,
  ...props
}: Props) {
  return {
    ...props,
    // what is one element to a screen reader hides the controls inside it
    accessible: !holdsControls,
    accessibilityRole: role,
    accessibilityState: { busy, checked, expanded, selected },
  };
}
