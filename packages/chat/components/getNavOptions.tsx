import { hostPlatform } from '~/kit/host';
import { KitColors } from '~/kit/tokens';

import { ChatLeftNavButton, ChatLeftNavType } from './ChatLeftNavButton';

/**
 * The header of a screen: its title, and a left button that goes back by default. Android has its own
 * back arrow instead.
 */
export const getNavOptions = (
  title: string,
  { navigation }: { navigation: { goBack(): void } },
  type = ChatLeftNavType.Back,
  onPress = () => navigation.goBack(),
) => ({
  title,
  headerTitleStyle: { color: KitColors.N900, fontSize: 16, fontWeight: '600' as const },
  headerTintColor: KitColors.N900,
  ...(hostPlatform !== 'android' && {
    headerLeft: () => <ChatLeftNavButton {...{ type, title, onPress }} />,
  }),
});
