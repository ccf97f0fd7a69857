/*
 * Matches the refused check-ins with the loaded people and sessions, and lists those whose session
 * is full. With requireOverride the footer has one button with a lock; without it, staff can
 * cancel or continue directly. Both ways call the same onOverride, and without that callback there
 * is no footer, so the dialog can only be closed.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { KitSpacing } from '~/kit/tokens';
import type { EventSession } from '~/service/EventsService';
import type { PeopleProfile } from '~/service/PeopleService';

import type { NewCheckIn } from '../attendance/checkInOnce';
import { PersonRow } from '../children/PersonRow';
import { KioskModal } from '../dialogs/KioskModal';
import { KioskButton } from '../inputs/KioskButton';

interface SessionsFullModalProps {
  /**
   * Ids of sessions, not of people: who is affected follows from the check-ins.
   */
  fullSessionIds: string[];
  /** What was sent. */
  checkIns: NewCheckIn[];
  profiles: PeopleProfile[];
  sessions: EventSession[];
  /** Whether somebody with the passcode has to allow it. */
  requireOverride: boolean;
  /** Absent if nobody can allow it here. */
  onOverride?(): void;
  onClose(): void;
}

/** Says for whom there is no place left, and lets staff check them in all the same. */
export function SessionsFullModal(props: SessionsFullModalProps) {
  const { t } = useTranslation(['check-in', 'common']);
  const { requireOverride, onOverride, onClose } = props;
  // An empty array drops the entry, while an object is added as one person. If A and B were sent
  // to session 1 and C to session 2, and only session 2 is full, the list holds just C.
  const people = props.checkIns.flatMap(checkIn => {
    const session = props.sessions.find(({ id }) => id === checkIn._embedded?.session?.id);
    // A check-in carries no profile to compare directly, so both sides are reduced to their end
    // user id.
    const profile = props.profiles.find(other => endUserIdOf(other) === endUserIdOf(checkIn));
    // Also false if the session isn't among the loaded ones. Such a person is left out of the
    // list, but remains part of the submission that an override sends.
    const isFull = session && props.fullSessionIds.includes(session.id);
    return profile && isFull ? { profile, session } : [];
  });

  return (
    <KioskModal
      isVisible
      smallContent
      enableScroll
      showCloseButton
      width={600}
      title={t(
        requireOverride
          ? 'titleAssistanceRequiredSessionFull'
          : 'titleAssistanceRequiredSessionFullRollCall',
      )}
      subtitle={t(requireOverride ? 'textSessionsAtCapacity' : 'textSessionsAtCapacityRollCall')}
      onClose={onClose}
      footer={
        onOverride && (
          <View style={styles.buttons}>
            {requireOverride ? (
              <KioskButton
                small
                secondary
                icon="lock"
                title={t('buttonTitleOverride')}
                onPress={onOverride}
              />
            ) : (
              <>
                <KioskButton
                  small
                  secondary
                  title={t('common:buttonTitleCancel')}
                  onPress={onClose}
                />
                <KioskButton
                  small
                  title={t('common:buttonTitleYesContinue')}
                  onPress={onOverride}
                />
              </>
            )}
          </View>
        )
      }>
      {people.map(({ profile, session }, index) => (
        <PersonRow
          key={profile.id}
          profile={profile}
          subtitle={session.title}
          subtitleFontSize={18}
          topBorder={index === 0}
        />
      ))}
    </KioskModal>
  );
}

/**
 * The buttons stand at the end of the row, whether there is one or two.
 */
const styles = StyleSheet.create({
  buttons: {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    gap: KitSpacing.m,
    paddingTop: KitSpacing.l,
  },
});
