import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import type { GroupUser } from '~/chatClient/GroupChannel';
import { getEnvironment } from '~/kit/environment';
import { hostPlatform } from '~/kit/host';
import { KitAvatar, KitBrandIcon, KitTouchable } from '~/kit/KitComponents';
import { KitRadius } from '~/kit/tokens';

import { appBrandingSelector, userIdSelector } from '../../store/chatSelectors';
import { useChatContext } from '../ChatContext';
import type { PersonProps } from './PersonProps';
import { ADMIN_USER_ID } from './senderOf';
import { UserPopup } from './UserPopup';

const size = 40;

/** The picture of a sender. A press opens what can be done about another person. */
export function Avatar({ user, disabled, onReport, onBlock }: PersonProps) {
  const isOwn = useSelector(userIdSelector) === user.userId;
  const { handleSelectingUser } = useChatContext();
  if (user.userId === ADMIN_USER_ID) return <AdminAvatar />;

  const picture = <Picture user={user} />;
  if (isOwn || disabled) return picture;
  if (hostPlatform === 'web') {
    return (
      <UserPopup {...{ user, onReport, onBlock }} aria-label={user.nickname}>
        {picture}
      </UserPopup>
    );
  }
  if (!handleSelectingUser) return picture;
  return (
    <KitTouchable
      aria-label={user.nickname}
      onPress={() => handleSelectingUser(user)}
      style={styles.touchable}>
      {picture}
    </KitTouchable>
  );
}

const Picture = ({ user }: { user: GroupUser }) => (
  <KitAvatar size={size} nickname={user.nickname} imageUrl={toSecure(user.profileUrl)} />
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
  touchable: { alignSelf: 'flex-start', borderRadius: KitRadius.full },
});
