import { createContext, useContext, useEffect, useState } from 'react';
import { Platform, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

import { addNativeListener } from '../nativeEvents';
import { KitSnackItem } from './KitSnackItem';
import { addPlace, bringToFront, useMessagesAt } from './messageQueue';
import { SnackArea } from './SnackArea';

/** The shell's id of the screen in which a root runs. */
export const ScreenId = createContext<string | undefined>(undefined);

/** Shows the messages of `KitSnack` while this root or sheet is in front. */
export function RootMessages({ isOnSheet = false }) {
  const componentId = useContext(ScreenId);
  const [place] = useState({ componentId, isOnSheet });
  const messages = useMessagesAt(place);
  const insets = useContext(SafeAreaInsetsContext);

  useEffect(() => addPlace(place), [place]);
  useEffect(
    () =>
      addNativeListener('Focus', event => {
        if (componentId && event.focused && event.componentId === componentId) {
          bringToFront(componentId);
        }
      }),
    [componentId],
  );

  if (!messages.length) return null;
  return (
    <SnackArea style={[onScreen, { paddingBottom: insets?.bottom }]}>
      {messages.map(message => (
        <KitSnackItem
          key={message.key}
          message={message.text}
          duration={message.duration}
          root={message}
        />
      ))}
    </SnackArea>
  );
}

/** At the bottom of the window, because a web page can be longer than that. */
const onScreen = Platform.OS === 'web' && ({ position: 'fixed' } as unknown as ViewStyle);
