/*
 * Counts the selected people who have a session and opens the check-in only when that is
 * everybody. The choices come from the page, and presses go back to it through callbacks, so the
 * bar keeps no state of its own. The adults' pill appears if the household has no adults or the
 * event has no sessions for them, which is when HouseholdPeople shows no adult cards.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

import { useHouseholdMembers } from '~/checkIn/households';
import { useSessionTypes } from '~/checkIn/sessions';
import { KitContainer } from '~/kit/KitComponents';
import { KitSpacing } from '~/kit/tokens';
import type { EventSession } from '~/service/EventsService';
import type { PeopleHousehold, PeopleProfile } from '~/service/PeopleService';

import { KioskButton } from '../inputs/KioskButton';
import { AdultsPill } from './Adults';
import type { Choices } from './useChoices';

interface CheckInBarProps {
  household: PeopleHousehold;
  sessions: EventSession[];
  choices: Choices;
  adult?: PeopleProfile;
  /** The household is loading again. */
  isLoading: boolean;
  onOpenAdults(): void;
  onCheckIn(): void;
}

/** The button that checks people in, at the bottom of the page. */
export function CheckInBar({ household, sessions, choices, adult, ...props }: CheckInBarProps) {
  const { t } = useTranslation('check-in');
  const { adults } = useHouseholdMembers(household);
  const { adultSessions } = useSessionTypes(sessions);
  const { selected, getSession } = choices;
  // With three people selected and two sessions found, length is 2: the title ends in 2, but the
  // button stays disabled because 2 is not 3. At 0 the title has no number.
  const { length } = selected.filter(getSession);
  const isReady = length > 0 && length === selected.length && !props.isLoading;
  return (
    <LinearGradient
      colors={['rgba(255, 255, 255, 0)', 'white']}
      locations={[0, 0.5]}
      style={styles.bar}>
      <KitContainer size="l" noFlex style={styles.content}>
        {(!adults.length || !adultSessions.length) && (
          <AdultsPill profiles={adults} adultCheckingIn={adult} onPress={props.onOpenAdults} />
        )}
        <KioskButton
          title={[t('buttonTitleCheckIn'), length || ''].join(' ').trim()}
          disabled={!isReady}
          onPress={props.onCheckIn}
          style={styles.button}
        />
      </KitContainer>
    </LinearGradient>
  );
}

/**
 * With box-none the bar takes no touches itself, so cards under its transparent part can still be
 * pressed.
 */
const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingTop: KitSpacing.xl,
    paddingBottom: KitSpacing.xl,
    pointerEvents: 'box-none',
  },
  content: { flexDirection: 'row', alignItems: 'center', pointerEvents: 'box-none' },
  button: { alignSelf: 'center', minWidth: 220, marginLeft: 'auto' },
});
