import { useTranslation } from 'react-i18next';

import type { InviteChip } from '~/chatCore/store/records';
import { KitAvatar, KitIconCircle, KitListItem, KitText } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

interface UserListRowProps {
  invite: InviteChip;
  onPress(): void;
}

/** Somebody who can be chosen: a user of the chat, or a contact who gets an invitation. */
export function UserListRow({ invite: { data, title }, onPress }: UserListRowProps) {
  const { t } = useTranslation('messaging');
  if (typeof data !== 'string') {
    const picture = <KitAvatar size={36} nickname={title} imageUrl={data.profileUrl} />;
    return <KitListItem title={title} onPress={onPress} rightIcon="" ImageComponent={picture} />;
  }
  return (
    <KitListItem
      capitalizeTitles={false} // an e-mail address stays as it is
      title={title}
      subtitle={data}
      rightIcon=""
      rightElement={
        <KitText semiBold fontSize={14} color={KitColors.brand}>
          {t('invite')}
        </KitText>
      }
      ImageComponent={
        <KitIconCircle
          name="add-person"
          circleSize={36}
          color={KitColors.N500}
          backgroundColor={KitColors.N100}
        />
      }
      onPress={onPress}
    />
  );
}
