import debug from 'debug';
import { type ComponentRef, type ReactNode, type Ref, useContext, useLayoutEffect } from 'react';
import { Platform, View, type ViewProps } from 'react-native';

import { dismissHostedModal } from '../NativeHelpers';
import { BackHandlers } from './BackHandlers';

const log = debug('umo:kit:navigation:BasicNavigator:native');

interface BasicNavigatorProps extends Pick<ViewProps, 'style' | 'onLayout' | 'onKeyDown'> {
  ref?: Ref<ComponentRef<typeof View>>;
  children?: ReactNode;
}

/** The view around a root's screens. On Android, the back button closes the shell's modal. */
export function BasicNavigator(props: BasicNavigatorProps) {
  const handlers = useContext(BackHandlers);
  // The listener that was added last gets the event first. This one is added in a layout effect, so
  // before that of a stack inside: the stack goes back before the modal closes.
  useLayoutEffect(() => {
    if (Platform.OS !== 'android') return;
    return handlers.add(() => {
      log('handleAndroidSystemBackPressEvent');
      dismissHostedModal();
      return true; // or Android would leave the app
    });
  }, [handlers]);

  return <View {...props} />;
}
