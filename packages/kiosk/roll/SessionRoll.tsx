/*
 * Shows who is in a room and who has left it in two tabs, and opens the dialogs of a child whose
 * row is pressed. Two loads run side by side: the roll is needed before anything but a status is
 * drawn, while the session only adds the header and the event for the dialogs. The open child is
 * kept in state with the name of its dialog and is matched with the latest roll on each render.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { dateFormatRange } from '~/kit/dates/range';
import {
  KitContainer,
  KitInfoBanner,
  KitTabGroup,
  KitTabGroupTab,
  KitText,
  LoadStatus,
} from '~/kit/KitComponents';
import { usePull } from '~/kit/lists/usePull';
import { loadAgain } from '~/kit/loading/invalidate';
import { jsonOf } from '~/kit/loading/jsonOf';
import { useRouter } from '~/kit/navigation/useRouter';
import { KitSpacing } from '~/kit/tokens';
import { type EventSession, EventsService } from '~/service/EventsService';

import { CenteredStatus } from '../header/CenteredStatus';
import { useSnapshotProfiles } from '../people/useSnapshotProfiles';
import { useKioskLoad } from '../useKioskLoad';
import { useReloadOnFocus } from '../useReloadOnFocus';
import { ChildDialogs, type OpenChild } from './ChildDialogs';
import { EndedBanner } from './EndedBanner';
import { RollList } from './RollList';
import { useRoll } from './useRoll';

/** The roll of one room: who is in it, and who has left it. */
export function SessionRoll() {
  const { t } = useTranslation(['check-in', 'error']);
  const { sessionId } = useRouter<{ sessionId: string }>().params;
  const session = useKioskLoad(
    sessionId && ['session', sessionId],
    async (read, id) =>
      jsonOf(await EventsService.GetSession({ ...read, id, includes: ['event'] })),
    { retries: true },
  );
  const roll = useRoll(sessionId);
  useReloadOnFocus(roll);
  // Covers everybody in the roll, because both tabs and the dialogs share these profiles. It
  // stands above the early return and accepts an empty list, since hooks must run in the same
  // order on every render.
  const profiles = useSnapshotProfiles(roll.data?.all ?? []);
  const refreshControl = usePull(() => loadAgain('roll'));
  const [open, setOpen] = useState<OpenChild>();

  // Only a roll without data takes over the screen. If a later load fails while data is still
  // there, the lists stay and a banner above them offers another try.
  if (!roll.data) {
    return (
      <CenteredStatus>
        <LoadStatus load={roll} />
      </CenteredStatus>
    );
  }
  const { present, left } = roll.data;
  // Finds the open child in the latest roll, so its dialogs get the newest record. Once the child
  // has left, this is undefined: the dialogs stay open with the record from state and are told
  // that the child isn't present. They are keyed by id, so a newer record keeps their state and
  // another child starts afresh.
  const current = present.find(({ id }) => id === open?.checkIn.id);
  return (
    <KitContainer size="m">
      {session.data && <SessionHeader session={session.data} />}
      {roll.failure && (
        <KitInfoBanner
          icon="disconnected"
          subtitle={`${t('textErrorOccurred')}. `}
          linkTitle={t('error:retryButton')}
          link={roll.reload}
        />
      )}
      <KitTabGroup>
        <KitTabGroupTab name="in" options={{ title: `${t('textCheckedIn')} (${present.length})` }}>
          {() => (
            <RollList
              records={present}
              emptyText={t('textNoCheckIns')}
              onOpen={checkIn => {
                // Opens at once with the record from the list, then loads the roll again. When
                // that arrives, the lookup above swaps in the newer record.
                setOpen({ checkIn, dialog: 'card' });
                roll.reload();
              }}
              profiles={profiles}
              refreshControl={refreshControl}
            />
          )}
        </KitTabGroupTab>
        <KitTabGroupTab name="out" options={{ title: `${t('textCheckedOut')} (${left.length})` }}>
          {() => (
            <RollList
              records={left}
              emptyText={t('textNoCheckOuts')}
              profiles={profiles}
              refreshControl={refreshControl}
            />
          )}
        </KitTabGroupTab>
      </KitTabGroup>
      {open && (
        <ChildDialogs
          key={open.checkIn.id}
          open={{ ...open, checkIn: current ?? open.checkIn }}
          setOpen={setOpen}
          profiles={profiles}
          event={session.data?._embedded?.event}
          isPresent={current !== undefined}
        />
      )}
    </KitContainer>
  );
}

/**
 * The banner goes by the end of check-in for this session, which can differ from the end of the
 * event in the line above it.
 */
function SessionHeader({ session }: { session: EventSession }) {
  const event = session._embedded?.event;
  // Needs both ends of the event. If one is missing the value is falsy, and the filter below
  // leaves the title without a bullet.
  const time =
    event?.start_at &&
    event.end_at &&
    dateFormatRange({
      startDate: event.start_at,
      endDate: event.end_at,
      timezone: event.timezone,
      timeOnly: true,
    });
  return (
    <View style={styles.header}>
      <KitText role="heading" extraBold black fontSize={24} lineHeight={32}>
        {session.title}
      </KitText>
      <KitText fontSize={18} lineHeight={24}>
        {[event?.title, time].filter(Boolean).join(' • ')}
      </KitText>
      <EndedBanner endsAt={session.check_in_end_at} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: KitSpacing.xs, marginBottom: KitSpacing.l },
});
