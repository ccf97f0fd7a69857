/*
 * Searches households by typed text and begins a roll call for the one that is pressed, or for a
 * new person. The event is loaded beside the search, because a roll call is begun with the whole
 * event and the route has only its id. Until it is there, no households are listed and the add
 * button is disabled. The typed text settles first, then keys a paged search whose pages are added
 * as the list reaches its end.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useSettledText } from '~/kit/hooks/useSettledText';
import { KitContainer, KitLoader, KitText, LoadStatus } from '~/kit/KitComponents';
import { KitList } from '~/kit/lists/KitList';
import { jsonOf } from '~/kit/loading/jsonOf';
import { usePages } from '~/kit/loading/usePages';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { EventsService } from '~/service/EventsService';

import { useCheckInContext } from '../CheckInContext';
import { KioskHeaderRow } from '../header/KioskHeaderRow';
import { KioskButton, touchHeight } from '../inputs/KioskButton';
import { KioskInput } from '../inputs/KioskInput';
import { useKioskContext } from '../KioskContext';
import { Routes } from '../navigation/Routes';
import { useKioskLoad } from '../useKioskLoad';
import { withKioskToken } from '../withKioskToken';
import { HouseholdRow } from './HouseholdRow';
import { searchHouseholds } from './searchHouseholds';
import { useRollCall } from './useRollCall';

/** How long somebody pauses who has typed what they look for. */
const pauseMs = 600;

/** Finds families whom staff check in themselves. */
export function RollCallSearch() {
  const { t } = useTranslation(['check-in', 'search']);
  const { orgKey } = useShellContext().app;
  const kiosk = useKioskContext();
  const { setIsRollCall, resetCheckInState } = useCheckInContext();
  const { params, back } = useRouter<{ eventId: string }>();
  // Takes the event, the route to go to and, from the list, the household that was pressed. The
  // add button has no household to pass.
  const beginRollCall = useRollCall();
  const [typed, setTyped] = useState('');
  // Trimmed before the pause, so "smith" and "smith " settle to the same text and don't search
  // twice. Spaces alone become an empty text, which makes the search key falsy and hides the list.
  const text = useSettledText(typed.trim(), pauseMs);

  const event = useKioskLoad(params.eventId && ['event', params.eventId], async (read, id) =>
    jsonOf(await EventsService.GetEvent({ ...read, id })),
  );
  // The organisation and the text are in the key and come back as arguments, so a request always
  // uses the values it is keyed by. Earlier results aren't kept, so that a household found for the
  // old text doesn't stand under the new one.
  const search = usePages(
    text && ['household-search', orgKey, text],
    ({ signal, page }, orgKey, text) =>
      withKioskToken(kiosk, signal, read => searchHouseholds(read, { orgKey, text, page })),
    { keepsLast: false },
  );
  // nobody may be checked in to the event of an earlier search
  const { data: current } = event;
  // The event goes first: while it is missing, its loading or failure is shown, even before
  // anybody has typed. After that the status is that of the search, shown only when there is text.
  const status = current ? search : event;

  return (
    <KitContainer size="l">
      <KioskHeaderRow style={styles.header}>
        <KioskButton
          small
          secondary
          icon="back-ios"
          testID="back-button"
          aria-label={t('buttonTitleGoBack')}
          onPress={() => {
            // Leaving ends the roll call: the flag and the check-in state are reset before the
            // navigation, so that nothing of it carries over into the next check-in.
            setIsRollCall(false);
            resetCheckInState();
            back();
          }}
          style={styles.button}
        />
        <KioskInput
          autoFocus
          aria-label={t('placeholderSearchProfiles')}
          placeholder={t('placeholderSearchProfiles')}
          value={typed}
          onChangeText={setTyped}
          style={styles.field}
          inputStyle={styles.text}
        />
        <KioskButton
          small
          secondary
          icon="user-add"
          aria-label={t('buttonTitleAddPerson')}
          disabled={!current}
          onPress={() => current && beginRollCall(current, Routes.addProfile)}
          style={styles.button}
        />
      </KioskHeaderRow>
      {(text || !current) && (
        <View style={status.status !== 'ready' && styles.status}>
          <LoadStatus load={status} />
        </View>
      )}
      {text !== '' && current && search.data && (
        <KitList
          data={search.data}
          keyExtractor={({ id }) => id}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          onEndReached={search.onEndReached}
          ListEmptyComponent={
            <KitText center marginTop={96}>
              {t('search:noResultsTitle_default')}
            </KitText>
          }
          ListFooterComponent={<>{search.isLoadingMore && <KitLoader />}</>}
          renderItem={({ item }) => (
            <HouseholdRow
              household={item}
              onPress={() => beginRollCall(current, Routes.householdCheckIn, item)}
            />
          )}
        />
      )}
    </KitContainer>
  );
}

const styles = StyleSheet.create({
  header: { gap: KitSpacing.m },
  button: { alignSelf: 'center' },
  field: { flex: 1 },
  text: { height: touchHeight },
  status: { paddingTop: 96 },
});
