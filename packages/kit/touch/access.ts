import type { TouchableHighlightProps } from 'react-native';

/** Accessibility props of an element that can be pressed. */
export interface AccessibilityProps extends Pick<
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
  /** True if the element contains other controls. */
  holdsControls?: boolean;
}

type Pressable = AccessibilityProps & Pick<TouchableHighlightProps, 'onPress'>;

/** Renames accessibility props, because React Native's touchables know only the older names. */
export function withAccessibility<Props extends Pressable>({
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
    // an accessible element hides the controls inside it from screen readers
    accessible: !holdsControls,
    accessibilityRole: role,
    accessibilityState: { busy, checked, expanded, selected },
  };
}
