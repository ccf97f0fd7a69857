import debug from 'debug';
import { type ComponentRef, type ReactNode, type Ref, useLayoutEffect } from 'react';
import { BackHandler, Platform, View, type ViewProps } from 'react-native';

import { dismissHostedModal } from '../NativeHelpers';

const log = debug('umo:kit:navigation:BasicNavigator:native');

interface BasicNavigatorProps extends Pick<ViewProps, 'style' | 'onLayout' | 'onKeyDown'> {
  ref?: Ref<ComponentRef<typeof View>>;
  children?: ReactNode;
}

/** The view around a root's screens. On Android, the back button closes the shell's modal. */
export function BasicNavigator(props: BasicNavigatorProps) {
  // The listener that was added last gets the event first. This one is added in a layout effect, so
  // before that of a stack inside: the stack goes back before the modal closes.
  useLayoutEffect(() => {
    if (Platform.OS !== 'android') return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      log('handleAndroidSystemBackPressEvent');
      dismissHostedModal();
      return true; // or Android would leave the app
    });
    return () => subscription.remove();
  }, []);

  return <View {...props} />;
}
