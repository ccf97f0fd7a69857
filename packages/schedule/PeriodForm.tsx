/*
 * Edits a new period or one found by its id among the loaded ones. `PeriodForm` waits for the
 * period and hands it to `Fields`, which keeps the start, the end and the reason in its own state.
 * The save button runs `send`, which creates or updates. For a new period, `find` can recognise
 * what an earlier attempt left at the service by the days in `sentDays`, so that a repeated save
 * needn't create it twice.
 */
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';

import { useWrite } from '~/auth/useWrite';
import { inZone } from '~/kit/dates';
import type { KitDatePickerHandle } from '~/kit/fields/KitDatePickerProps';
import { KitDatePicker, KitInput, KitNotFound, LoadStatus, PageContent } from '~/kit/KitComponents';
import { useSaveButton } from '~/kit/navigation/SaveButton';
import { useRouter } from '~/kit/navigation/useRouter';
import { useShellContext } from '~/kit/ShellContext';
import { KitSpacing } from '~/kit/tokens';
import { handleError, isSaved } from '~/service/ServiceResponse';
import { type Unavailability, UnavailabilitiesService } from '~/service/UnavailabilitiesService';

import { periodLoads, usePeriods } from './periods';
import { SchedulePage } from './SchedulePage';

/**
 * Takes the place of an id in the address. The list opens '/availability/new' with the word
 * written out, so both have to change together.
 */
export const NEW_PERIOD = 'new';

/** Adds a period in which the user can't serve, or changes the one with this id. */
export function PeriodForm({ id }: { id: string }) {
  const load = usePeriods();
  const isNew = id === NEW_PERIOD;
  // a reload must not replace what the user has typed
  const [period, setPeriod] = useState<Unavailability>();
  const found = load.data?.find(candidate => candidate.id === id);
  // Runs once: afterwards `period` is set, and the form stays even if a later load no longer has
  // the period. Another id gets a fresh form through the `key` that `Schedule` sets.
  if (found && !period) setPeriod(found);

  // A new period needs nothing from the load, so its form shows at once, even while the periods
  // are loading or if that fails.
  if (isNew || period) return <Fields period={period} />;
  return (
    <SchedulePage isCentred>
      {load.data ? <KitNotFound /> : <LoadStatus load={load} />}
    </SchedulePage>
  );
}

const startOfDay = (date: Date) => inZone(date).startOf('day').toDate();
/**
 * The last moment of the day, so a period that starts and ends on February 1 still covers that
 * whole day.
 */
const endOfDay = (date: Date) => inZone(date).endOf('day').toDate();

/**
 * Compares moments and not texts: "2027-02-01T00:00:00Z" and "2027-02-01T01:00:00+01:00" give the
 * same number, so a period still matches if the service writes its times differently.
 */
const daysOf = ({ start_at, end_at }: Pick<Unavailability, 'start_at' | 'end_at'>) =>
  `${Date.parse(start_at)} ${Date.parse(end_at)}`;

/** A period always has whole days, by the device's clock. */
function Fields({ period }: { period?: Unavailability }) {
  const { t } = useTranslation('availability');
  const { back } = useRouter();
  const { user } = useShellContext();
  const { running, write } = useWrite<'saving'>();
  const [start, setStart] = useState(period && new Date(period.start_at));
  const [end, setEnd] = useState(period && new Date(period.end_at));
  const [reason, setReason] = useState(period?.reason ?? '');
  const [isEdited, setEdited] = useState(false);
  const startPicker = useRef<KitDatePickerHandle>(null);
  const endPicker = useRef<KitDatePickerHandle>(null);

  // Wraps a setter so that a change also marks the form as edited, without which `canSave` stays
  // false.
  const edit =
    <Value,>(set: (value: Value) => void) =>
    (value: Value) => {
      set(value);
      setEdited(true);
    };
  const changeStart = edit((date: Date) => setStart(startOfDay(date)));
  const changeEnd = edit((date: Date) => setEnd(endOfDay(date)));

  /** The days that were sent for a new period. People may correct them after a failure. */
  const sentDays = useRef<string[]>([]);

  // The assertions rest on `canSave`, which is true only when both dates are set.
  const toBody = () => ({
    start_at: start!.toISOString(),
    end_at: end!.toISOString(),
    reason,
  });

  async function send(token: string) {
    const body = toBody();
    if (period) return UnavailabilitiesService.UpdateUnavailability({ id: period.id, body, token });
    const profileId = user?.profile.id;
    // Without a profile there is nobody to create the period for, so no request is made. This
    // check precedes the note in `sentDays`, which thus holds no days that were never sent.
    if (!profileId) return handleError({});
    // Noted before the request, because one that seems to fail may still have reached the service.
    sentDays.current.push(daysOf(body));
    return UnavailabilitiesService.CreateUnavailability({ profileId, body, token });
  }

  /** If the service has the new period in spite of a failure, this changes it to what the form shows. */
  async function find(token: string) {
    const { ok, body } = await UnavailabilitiesService.GetAll({ token });
    // A failed load mustn't pass for "nothing found", which is what undefined stands for below.
    if (ok === false) throw new Error('The periods could not be loaded');
    const found = body?._embedded?.unavailabilities?.find(one =>
      sentDays.current.includes(daysOf(one)),
    );
    if (!found) return undefined;
    const changes = toBody();
    // The corrected days are noted as well. Suppose February 1 to 3 was sent and then corrected to
    // February 2 to 4: if this update arrives but seems to fail, the next attempt has to recognise
    // the period by the new days.
    sentDays.current.push(daysOf(changes));
    const request = { id: found.id, body: changes, token };
    if (!isSaved(await UnavailabilitiesService.UpdateUnavailability(request)))
      throw new Error('The period could not be changed');
    return found;
  }

  useSaveButton({
    canSave: Boolean(start && end && isEdited),
    isSaving: Boolean(running),
    // `find` is left out for an existing period: its id is known, so sending the update again
    // can't add a second one.
    onSave: () =>
      void write('saving', {
        send,
        find: period ? undefined : find,
        invalidates: [periodLoads],
        message: t(period ? 'unavailablePeriodUpdated' : 'unavailablePeriodAdded'),
        onDone: back,
      }),
  });

  const today = startOfDay(new Date());
  return (
    <PageContent>
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={() => [startPicker, endPicker].forEach(({ current }) => current?.closePicker())}
        style={styles.fields}>
        <KitDatePicker
          ref={startPicker}
          testID="startDate"
          label={t('unavailableModal.startDate')}
          date={start}
          minimumDate={today}
          maximumDate={end}
          onShowPicker={() => changeStart(today)}
          onChange={(_, date) => date && changeStart(date)}
        />
        <KitDatePicker
          ref={endPicker}
          testID="endDate"
          label={t('unavailableModal.endDate')}
          date={end}
          minimumDate={start ?? today}
          onShowPicker={() => changeEnd(start ?? today)}
          onChange={(_, date) => date && changeEnd(date)}
        />
        <KitInput
          label={t('unavailableModal.description')}
          placeholder={t('unavailableModal.whyUnavailable')}
          value={reason}
          onChangeText={edit(setReason)}
        />
      </Pressable>
    </PageContent>
  );
}

const styles = StyleSheet.create({ fields: { gap: KitSpacing.l } });
