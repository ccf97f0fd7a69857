/*
 * Shows one adult from two sources: the name comes from the snapshot stored with the check-in, and
 * the phone number from the profile as it is now. The row appears at once and gets its number when
 * the profile has loaded.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

import { getFullName } from '~/checkIn/households';
import { bodyOf } from '~/kit/loading/bodyOf';
import type { CheckIn } from '~/service/CheckInService';
import { PeopleService } from '~/service/PeopleService';

import { PersonRow } from '../children/PersonRow';
import { formatCheckInPhoneNumber } from '../people/phoneNumbers';
import { useKioskLoad } from '../useKioskLoad';

interface AdultRowProps {
  checkIn: CheckIn;
  /** Says that this adult has checked the child in. */
  isDescribed?: boolean;
  rightElement?: ReactNode;
}

/** The adult who has checked a child in, with their current number. */
export function AdultRow({ checkIn, isDescribed, rightElement }: AdultRowProps) {
  const { t } = useTranslation('check-in');
  // May be missing; then the key below is undefined and the row renders nothing.
  const adult = checkIn._embedded?.['by-profile-snapshot'];
  const { data: profile } = useKioskLoad(adult?.id && ['adult', adult.id], async (read, id) =>
    bodyOf(await PeopleService.GetProfile({ ...read, id })),
  );
  if (!adult) return null;
  const name = getFullName(adult);
  // The profile's embedded data replace those of the snapshot, even with undefined while the
  // profile is loading.
  return (
    <PersonRow
      profile={{ ...adult, _embedded: profile?._embedded }}
      title={isDescribed ? t('textCheckedInByX', { name }) : name}
      subtitle={formatCheckInPhoneNumber(profile?.phone)}
      subtitleFontSize={16}
      topBorder={false}
      rightElement={rightElement}
    />
  );
}
