/*
 * Shows a person's photo and full name as a list item, with the look that the child dialogs share.
 */
import type { ComponentProps } from 'react';

import { getFullName } from '~/checkIn/households';
import { KitAvatar, KitListItem } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';
import type { PeopleProfile } from '~/service/PeopleService';

/**
 * The props of the list item are applied last and so win over the defaults below. ChildDetailModal
 * adds an edit icon and a press handler this way; RemoveProfileModal passes neither.
 */
type PersonRowProps = ComponentProps<typeof KitListItem> & { profile: PeopleProfile };

/** A person in a dialog. */
export function PersonRow({ profile, ...row }: PersonRowProps) {
  const name = getFullName(profile);
  return (
    <KitListItem
      title={name}
      capitalizeTitles={false}
      titleFontSize={18}
      ImageComponent={
        <KitAvatar
          size={44}
          nickname={name}
          imageUrl={createImageUrl(profile._embedded?.photo?.id)}
        />
      }
      iconColor={KitColors.N300}
      showRightIconOnAndroid
      minHeight={74}
      topBorder
      {...row}
    />
  );
}
