/*
 * Gives access to the spinner view that the iOS shell registers natively, if it has one.
 */
import { requireNativeComponent, UIManager } from 'react-native';

import type { ShellSpinnerProps } from './ShellSpinner';

const name = 'KeldActivityIndicator';

export const hasShellSpinner = () => UIManager.hasViewManagerConfig(name);

export const ShellSpinner = requireNativeComponent<ShellSpinnerProps>(name);
