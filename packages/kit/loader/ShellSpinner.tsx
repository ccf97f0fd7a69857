import type { ViewStyle } from 'react-native';

export interface ShellSpinnerProps {
  color?: string;
  style: ViewStyle;
}

/** Only the iOS shell can have a spinner of its own. */
export const hasShellSpinner = () => false;

export const ShellSpinner = (_props: ShellSpinnerProps) => null;
