import debug from 'debug';
import { type ComponentRef, type ReactNode, type Ref, useLayoutEffect } from 'react';
import { BackHandler, Platform, View, type ViewProps } from 'react-native';

import { dismissHostedModal } from '../NativeHelpers';

const log = debug('umo:kit:navigation:BasicNavigator:native');

interface BasicNavigatorProps extends Pick<ViewProps, 'style' | 'onLayout'> {
  ref?: Ref<ComponentRef<typeof View>>;
  children?: ReactNode;
}

/** The view around a root's screens. Android's back button closes the modal of the shell that hosts them. */
export function BasicNavigator(props: BasicNavigatorProps) {
  // The button asks whoever listened last: this comes before the effect by which a stack inside
  // listens, so that the stack goes back first.
  useLayoutEffect(() => {
    if (Platform.OS !== 'android') return;
    const subscription = BackHandler.addEventListener('hardwareBackPress', () => {
      log('handleAndroidSystemBackPressEvent');
      dismissHostedModal();
      return true; // or the system would leave the app
    });
    return () => subscription.remove();
  }, []);

  return <View {...props} />;
}
