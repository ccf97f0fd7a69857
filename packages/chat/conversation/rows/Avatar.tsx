import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupUser } from '~/chatClient/GroupChannel';
import { appBrandingSelector, userIdSelector } from '~/chatCore/store/chatSelectors';
import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { KitAvatar, KitBrandIcon } from '~/kit/KitComponents';
import { KitColors, KitRadius } from '~/kit/tokens';

import { useChatContext } from '../ChatContext';
import type { PersonProps } from './PersonProps';
import { ADMIN_USER_ID } from './senderOf';

const size = 40;

interface AvatarProps extends Pick<PersonProps, 'user' | 'disabled'> {
  /** In browsers: opens the popup of the name beside it, which is also there for the keyboard. */
  openPopup(): void;
}

/** The picture of a sender. A press opens what can be done about another person. */
export function Avatar({ user, disabled, openPopup }: AvatarProps) {
  const isOwn = useSelector(userIdSelector) === user.userId;
  const { handleSelectingUser } = useChatContext();
  if (user.userId === ADMIN_USER_ID) return <AdminAvatar />;

  const picture = <Picture user={user} />;
  if (isOwn || disabled) return picture;
  if (hostPlatform === 'web') {
    return (
      <Pressable accessible={false} tabIndex={-1} onPress={openPopup} style={styles.picture}>
        {picture}
      </Pressable>
    );
  }
  if (!handleSelectingUser) return picture;
  return (
    <View style={styles.picture}>
      {picture}
      {/* not around the picture, because its initials are no label */}
      <Pressable
        role="button"
        aria-label={user.nickname}
        onPress={() => handleSelectingUser(user)}
        style={({ pressed }) => [styles.button, pressed && styles.pressed]}
      />
    </View>
  );
}

/** Hidden from screen readers, because the name is beside it. */
const Picture = ({ user }: { user: GroupUser }) => (
  <View aria-hidden style={styles.picture}>
    <KitAvatar size={size} nickname={user.nickname} imageUrl={toSecure(user.profileUrl)} />
  </View>
);

/** Phones refuse pictures over http. Only a developer's own image service has no https. */
const toSecure = (address = '') =>
  address.startsWith(getEnvironment().imagesHost)
    ? address
    : address.replace('http://', 'https://');

interface Branding {
  branding?: { brand_color_hex?: string } | null;
  logo?: { _links?: { dynamic?: { href?: string } } } | null;
}

/** The logo of the app, for messages of the church. */
function AdminAvatar() {
  const { branding, logo } = useSelector(appBrandingSelector) as Branding;
  return (
    <KitBrandIcon
      size={size}
      imageUrl={logo?._links?.dynamic?.href}
      backgroundColor={branding?.brand_color_hex || '#FFF'}
    />
  );
}

const styles = StyleSheet.create({
  picture: { alignSelf: 'flex-start' },
  button: { ...StyleSheet.absoluteFill, borderRadius: KitRadius.full },
  pressed: { backgroundColor: KitColors.N900, opacity: 0.2 },
});
