/*
 * Runs the sheet through its steps: event, people and, where needed, the session of one person.
 * The parent holds the current step, and each callback moves on by passing a new one to setOpen.
 * Ticks that aren't saved travel inside the step itself, so they survive the way to the session
 * step and back, but are lost when the sheet closes. Saving goes through the functions of the
 * PreCheck object.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { PreCheckSelection } from '~/checkIn/preCheckPass';
import { dateFormatRange } from '~/kit/dates/range';
import { KitModalV2, KitOptionSelector } from '~/kit/KitComponents';
import type { CheckInEvent, EventSession } from '~/service/EventsService';
import type { PeopleProfile } from '~/service/PeopleService';

import { ChooserFrame } from './ChooserFrame';
import { PeopleChooser } from './PeopleChooser';
import { findSelection, getGroups, toSelection, withSelection } from './selections';
import type { PreCheck } from './usePreCheck';

/**
 * The step to show, with the data it needs. In the people step, a missing chosen means that
 * nothing was changed yet, and the saved selections are shown. The session step carries the ticks
 * along only to give them back.
 */
export type OpenChooser =
  | { view: 'event' }
  /** With what is chosen, but not saved yet. */
  | { view: 'people'; chosen?: PreCheckSelection[] }
  | { view: 'session'; profile: PeopleProfile; chosen: PreCheckSelection[] };

interface ChoosersProps {
  preCheck: PreCheck;
  /**
   * Undefined closes the sheet.
   */
  open?: OpenChooser;
  setOpen(open?: OpenChooser): void;
}

/** The sheet in which members choose the event, the people and their sessions. */
export function Choosers({ preCheck, open, setOpen }: ChoosersProps) {
  const { events, event, household, suggestions, save } = preCheck;
  // stays in the sheet while that closes
  const [last, setLast] = useState(open);
  // Setting state during render is fine here because the condition is false in the next pass.
  // Without it the sheet would turn empty as soon as open is undefined, while it is still moving
  // out.
  if (open && open !== last) setLast(open);
  const shown = open ?? last;
  // What is saved, as opposed to shown.chosen, which may hold ticks that aren't.
  const current = preCheck.chosen.map(({ selection }) => selection);
  // who was unticked by mistake comes back with the session that they have in the pass
  const known = [...current, ...suggestions];

  return (
    <KitModalV2
      anchorBottom
      coverScreen
      noScrollView
      swipeEnabled={false}
      isVisible={Boolean(open)}
      onClose={() => setOpen(undefined)}>
      {shown?.view === 'event' && (
        <EventChooser
          events={events}
          current={event}
          onSave={chosen => {
            // Going on with the same event must not choose it again. The people step follows in
            // both cases, but draws only once there is an event, and its key gives it a fresh
            // start for another one.
            if (chosen.id !== event?.id) preCheck.chooseEvent(chosen.id);
            setOpen({ view: 'people' });
          }}
        />
      )}
      {shown?.view === 'people' && event && (
        <PeopleChooser
          key={event.id}
          household={household}
          event={event}
          suggestions={known}
          chosen={shown.chosen ?? current}
          onChange={chosen => setOpen({ view: 'people', chosen })}
          onEditSession={(profile, chosen) => setOpen({ view: 'session', profile, chosen })}
          onBack={() => setOpen(events.length > 1 ? { view: 'event' } : undefined)}
          onSave={chosen => {
            // Replaces the saved selections with the whole list of ticks, unlike the session step,
            // which saves one person.
            save(chosen);
            setOpen(undefined);
          }}
        />
      )}
      {shown?.view === 'session' && event && (
        <SessionChooser
          key={shown.profile.id}
          profile={shown.profile}
          sessions={
            getGroups(household, event).find(({ people }) =>
              people.some(({ id }) => id === shown.profile.id),
            )?.sessions ?? []
          }
          current={findSelection([...shown.chosen, ...known], shown.profile)}
          onBack={() => setOpen({ view: 'people', chosen: shown.chosen })}
          onSave={session => {
            // Example: Ann is saved, Ben is ticked but not saved, and Ann gets another session.
            // Saved is the list with Ann's new session and without Ben. The people step then opens
            // with both, and Ben still waits for its button.
            const selection = toSelection(shown.profile, session);
            // the other people stay as they were saved, and their new ticks stay for later
            save(withSelection(current, selection));
            setOpen({ view: 'people', chosen: withSelection(shown.chosen, selection) });
          }}
        />
      )}
    </KitModalV2>
  );
}

interface EventChooserProps {
  events: CheckInEvent[];
  /**
   * Ticked at the start. If it is missing, members have to pick an event before they can go on.
   */
  current?: CheckInEvent;
  onSave(event: CheckInEvent): void;
}

function EventChooser({ events, current, onSave }: EventChooserProps) {
  const { t } = useTranslation(['check-in', 'common']);
  // The choice stays local until the button is pressed, so closing the sheet leaves the event as
  // it was.
  const [id, setId] = useState(current?.id);
  // The selector works with positions, the state with ids. While no event matches, this is -1,
  // which keeps the button disabled, so onSave can't read outside the list.
  const index = events.findIndex(event => event.id === id);
  return (
    <ChooserFrame
      title={t('titleChooseEvent')}
      buttonTitle={t('common:buttonTitleContinue')}
      isReady={index >= 0}
      onSave={() => onSave(events[index])}>
      <KitOptionSelector
        options={events.map(({ id, title, start_at, end_at, timezone }) => ({
          id,
          title,
          subtitle: dateFormatRange({
            startDate: start_at,
            endDate: end_at,
            timezone,
            timeOnly: true,
          }),
        }))}
        selectedOption={index}
        onSelectOption={position => setId(events[position].id)}
        optionHeight={80}
        fontSize={16}
        rowMargin={8}
        dynamicBoldStyle
      />
    </ChooserFrame>
  );
}

interface SessionChooserProps {
  profile: PeopleProfile;
  sessions: readonly EventSession[];
  /**
   * The selection whose session is ticked at first, if the person has one.
   */
  current?: PreCheckSelection;
  onBack(): void;
  onSave(session: EventSession): void;
}

function SessionChooser({ profile, sessions, current, onBack, onSave }: SessionChooserProps) {
  const { t } = useTranslation(['check-in', 'common']);
  // Read only at mount. The key with the profile's id makes the next person start with their own
  // session rather than this one.
  const [id, setId] = useState(current?.['session.id']);
  // Also -1 if the earlier session isn't offered in this list. Nothing is ticked then, and members
  // must choose again.
  const index = sessions.findIndex(session => session.id === id);
  return (
    <ChooserFrame
      title={t('textChooseASessionFor', { name: profile.first_name })}
      onBack={onBack}
      buttonTitle={t('common:buttonTitleSave')}
      isReady={index >= 0}
      onSave={() => onSave(sessions[index])}>
      <KitOptionSelector
        options={sessions.map(({ id, title }) => ({ id, title }))}
        selectedOption={index}
        onSelectOption={position => setId(sessions[position].id)}
        optionHeight={56}
        fontSize={16}
        rowMargin={8}
        dynamicBoldStyle
      />
    </ChooserFrame>
  );
}
