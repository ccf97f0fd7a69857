import { hostPlatform } from '~/kit/host';
import { KitColors } from '~/kit/tokens';

import { ChatLeftNavButton, ChatLeftNavType } from './ChatLeftNavButton';

interface Screen {
  navigation: { goBack(): void };
  type?: ChatLeftNavType;
  onPress?(): void;
}

/** The header of a screen of the chat. On Android the navigator has its own back button. */
export const getNavOptions = (
  title: string,
  { navigation, type = ChatLeftNavType.Back, onPress = () => navigation.goBack() }: Screen,
) => ({
  title,
  headerTitleStyle: { color: KitColors.N900, fontSize: 16, fontWeight: '600' as const },
  headerTintColor: KitColors.N900,
  ...(hostPlatform !== 'android' && {
    headerLeft: () => <ChatLeftNavButton type={type} title={title} onPress={onPress} />,
  }),
});
