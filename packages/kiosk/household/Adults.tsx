/*
 * Presents the adults of a household in two forms: a pill with their names and faces, and a dialog
 * that lists them below a row for adding another. Neither opens the other or keeps the profiles;
 * the caller passes the list and reacts to the presses. The pill moves the adult who is checking
 * in to the front, while the dialog keeps the given order.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, Pressable, StyleSheet, View } from 'react-native';

import { ProfileAvatarStack } from '~/checkIn/ProfileAvatarStack';
import { KitIcon, KitListItem, KitText } from '~/kit/KitComponents';
import { KitColors, KitRadius, KitSpacing } from '~/kit/tokens';
import { animatePressIn, animatePressOut } from '~/kit/touch/feedback';
import type { PeopleProfile } from '~/service/PeopleService';

import { PersonRow } from '../children/PersonRow';
import { KioskModal } from '../dialogs/KioskModal';
import { formatNameList } from './formatNameList';

interface AdultsPillProps {
  profiles: PeopleProfile[];
  /** Comes first. */
  adultCheckingIn?: PeopleProfile;
  onPress(): void;
}

/** Sums up the adults of a household, where the event has no session for them. */
export function AdultsPill({ profiles, adultCheckingIn, onPress }: AdultsPillProps) {
  const { t } = useTranslation('check-in');
  // Created once and kept for all renders, so the press animations work on the same value.
  const [scale] = useState(() => new Animated.Value(1));
  const [isPressed, setPressed] = useState(false);
  const isContact = ({ id }: PeopleProfile) => id === adultCheckingIn?.id;
  // Filters twice instead of sorting, which keeps the order of the others and leaves the caller's
  // array alone. Adults 1, 2, 3 with 3 checking in become 3, 1, 2. Somebody who isn't among the
  // profiles is not added.
  const adults = [...profiles.filter(isContact), ...profiles.filter(adult => !isContact(adult))];
  // Also colours the borders of the avatars, so that they blend with the pill while it is pressed.
  const backgroundColor = isPressed ? KitColors.N100 : KitColors.N0;
  const names = formatNameList(adults.map(({ first_name }) => first_name ?? ''));

  // Empty names are dropped from the label, so it doesn't end in a comma. The avatar stack gets
  // the first two adults in reverse: 3, 1, 2 gives 1, 3.
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <Pressable
        role="button"
        aria-label={[t('titleAdults'), names].filter(Boolean).join(', ')}
        onPress={onPress}
        onPressIn={() => {
          setPressed(true);
          animatePressIn(scale);
        }}
        onPressOut={() => {
          setPressed(false);
          animatePressOut(scale);
        }}
        style={[styles.pill, { backgroundColor }]}>
        <KitIcon name="shield-check" size={20} color={KitColors.N900} />
        <View style={styles.texts}>
          <KitText bold black fontSize={18}>
            {t('titleAdults')}
          </KitText>
          <KitText numberOfLines={1} style={styles.names}>
            {names}
          </KitText>
        </View>
        <ProfileAvatarStack
          users={adults.slice(0, 2).reverse()}
          avatarMargin={-KitSpacing.m}
          borderWidth={KitSpacing.xs}
          borderColor={backgroundColor}
        />
      </Pressable>
    </Animated.View>
  );
}

interface AdultsModalProps {
  profiles: PeopleProfile[];
  onClose(): void;
  /**
   * Doesn't close this dialog by itself; that is left to the caller.
   */
  addAdultAction(): void;
}

/**
 * Visible from the moment it is mounted, so the caller opens it by rendering it and has to remove
 * it in onClose.
 */
export function AdultsModal({ profiles, onClose, addAdultAction }: AdultsModalProps) {
  const { t } = useTranslation('check-in');
  return (
    <KioskModal
      isVisible
      enableScroll
      showCloseButton
      width={600}
      title={t('titleAdults')}
      onClose={onClose}>
      <KitListItem
        topBorder
        titleFontSize={18}
        minHeight={74}
        rightIcon=""
        ImageComponent={<KitIcon name="add-s" size={20} color={KitColors.N900} />}
        title={t('buttonTitleAddAdult')}
        onPress={addAdultAction}
      />
      {profiles.map(profile => (
        <PersonRow key={profile.id} profile={profile} topBorder={false} />
      ))}
    </KioskModal>
  );
}

/**
 * The pill keeps its width however many adults there are, and the names are held to one line.
 */
const styles = StyleSheet.create({
  pill: {
    width: 304,
    height: 74,
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    paddingHorizontal: KitSpacing.l,
    borderWidth: 1,
    borderColor: KitColors.N100,
    borderRadius: KitRadius.full,
  },
  texts: { flex: 1 },
  names: { maxWidth: 120 },
});
