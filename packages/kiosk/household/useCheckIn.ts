/*
 * Turns a submission of people and sessions into check-in records, sends them and prints the
 * labels. `submit` is the way in: it marks the check-in as running, `send` does the work, and
 * `outcome` then tells the page whether it is done, a session is full or nothing is left to show.
 * Failures appear in the snackbar. Printing comes after saving and can't undo it, and `reprint`
 * uses the same printing step without sending anything.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { endUserIdOf } from '~/checkIn/endUserIdOf';
import { isParent, useHouseholdMembers } from '~/checkIn/households';
import { logError } from '~/kit/crashReporter';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { useSnackbarContext } from '~/kit/overlays/SnackbarContext';
import { useShellContext } from '~/kit/ShellContext';
import { type CheckIn, CheckInService } from '~/service/CheckInService';
import type { EventSession } from '~/service/EventsService';
import type { PeopleProfile } from '~/service/PeopleService';
import type { ServiceResponse } from '~/service/ServiceResponse';

import { checkInOnce, type NewCheckIn } from '../attendance/checkInOnce';
import { endCheckIns } from '../attendance/endCheckIns';
import { loadCurrentCheckIns } from '../attendance/loadCurrentCheckIns';
import { useCheckInContext } from '../CheckInContext';
import { useKioskContext } from '../KioskContext';
import { printCheckInLabels } from '../labels/printCheckInLabels';
import type { HouseholdData } from './useHousehold';

export interface Submission {
  people: { profile: PeopleProfile; session: EventSession }[];
  /** The contact on the labels. */
  adult?: PeopleProfile;
  /** The people were chosen in the member's app. */
  isFromPass?: boolean;
  /** Staff have allowed full sessions. */
  override?: boolean;
}

/** How the last check-in has gone. */
type Outcome =
  | { type: 'running' }
  | { type: 'done'; labels: number; reprint?: boolean }
  | { type: 'full'; fullSessionIds: string[]; checkIns: NewCheckIn[]; submission: Submission };

/**
 * Only the first error decides. If another code comes first, the answer is treated as an ordinary
 * failure.
 */
const isSessionFull = ({ status, errors = [] }: ServiceResponse) =>
  status === 400 && errors[0]?.code === 'session_full';

/**
 * An error without a pointer yields an empty string, so the list has one entry for each full
 * session reported.
 */
const getFullSessions = ({ errors = [] }: ServiceResponse) =>
  errors
    .filter(({ code }) => code === 'session_full')
    .map(({ source }) => (source as { pointer?: string } | undefined)?.pointer ?? '');

/** Checks people in and prints their labels. */
export function useCheckIn(data: HouseholdData, reload: () => void) {
  const { t } = useTranslation('check-in');
  const { appKey, orgKey } = useShellContext().app;
  const kiosk = useKioskContext();
  const { event } = useCheckInContext();
  const { allProfiles } = useHouseholdMembers(data.household);
  const { showSnackbar } = useSnackbarContext();
  const { run } = useOneAtATime<'checking-in'>();
  const [outcome, setOutcome] = useState<Outcome>();
  const { printer, selectedKiosk, labelSizeId } = kiosk;
  const config = selectedKiosk?.kiosk_config;
  // Needs both the setting and a chosen printer. Otherwise `print` returns 0 and the check-in goes
  // through without labels.
  const canPrint = Boolean(config?.print_labels && printer);

  const toRecord = (submission: Submission, index: number): NewCheckIn => {
    const { profile, session } = submission.people[index];
    // Undefined without an adult, or if the adult has no account. The record then has no
    // `by-end-user` at all.
    const by = submission.adult && endUserIdOf(submission.adult);
    return {
      app_key: appKey,
      action_type: 'check-in',
      _embedded: {
        'end-user': { id: endUserIdOf(profile)! },
        session: { id: session.id },
        event: { id: data.eventId },
        ...(by && { 'by-end-user': { id: by } }),
        device: { id: kiosk.kioskDeviceId! },
      },
      override: Boolean(submission.override),
      source: submission.isFromPass ? 'pre_check' : 'parent',
    };
  };

  /** Returns how many labels there are. A check-in without labels is still a check-in. */
  function print(checkIns: CheckIn[], adult?: PeopleProfile, isReprint = false) {
    if (!canPrint || !checkIns.length) return 0;
    const ids = checkIns.map(endUserIdOf);
    // One checked-in person who isn't a parent is enough for the security label. Adults on their
    // own get none, and neither does a reprint.
    const hasChildren = allProfiles.some(
      profile => ids.includes(endUserIdOf(profile)) && !isParent(profile),
    );
    try {
      return printCheckInLabels({
        adultCheckingIn: adult,
        checkIns,
        event: event!,
        labelSizeId: labelSizeId!,
        labelTemplates: kiosk.labelTemplates,
        printer: printer!,
        printSecurityLabel: hasChildren && !isReprint,
        profiles: allProfiles,
        securityCodesEnabled: config?.print_label_code,
        sessions: data.sessions,
      });
    } catch (error) {
      // Must not throw: the people are already checked in, and `submit` would report that saving
      // has failed.
      logError(error);
      showSnackbar(t('textErrorUnableToPrint', { code: '2' }));
      return 0;
    }
  }

  async function send(submission: Submission) {
    const records = submission.people.map((_, index) => toRecord(submission, index));
    // If the token can't be renewed, the present one is used, and the service decides whether it
    // is still good.
    const token = await kiosk.checkRefreshToken().catch(() => kiosk.token);
    // A cached list could lack somebody whom another kiosk has just checked in.
    const read = { token, signal: new AbortController().signal, skipCaching: true } as const;
    const { created, recovered, failure } = await checkInOnce({
      records,
      send: records => CheckInService.CreateCheckIns({ token, data: records }),
      undo: checkIns => endCheckIns(token, appKey, checkIns),
      findCurrent: ids => loadCurrentCheckIns(read, { orgKey, eventId: data.eventId }, ids),
    });
    // two requests have two codes, so each has its own label for the parents
    const labels = print(recovered, submission.adult) + print(created, submission.adult);

    if (!failure) {
      if (created.length || recovered.length) return setOutcome({ type: 'done', labels });
      // another kiosk was faster, and has the labels
      setOutcome(undefined);
      const { length: count } = records;
      const text = count > 1 ? 'textAlreadyCheckedInPlural' : 'textAlreadyCheckedIn';
      showSnackbar(t(text, { count }).trim());
      return reload();
    }
    // Keeps the records and the submission in the outcome, so that the same people can be
    // submitted again, for example with `override`.
    if (isSessionFull(failure)) {
      const fullSessionIds = getFullSessions(failure);
      return setOutcome({ type: 'full', fullSessionIds, checkIns: records, submission });
    }
    setOutcome(undefined);
    showSnackbar(t('textErrorUnableToSave', { code: failure.status }));
    // Some are checked in despite the failure, and the page has to learn of them before the next
    // attempt.
    if (recovered.length) reload();
  }

  return {
    outcome,
    setOutcome,
    canPrint,
    submit: (submission: Submission) =>
      run('checking-in', async () => {
        // Returns before the outcome is touched, so an empty submission leaves the last result on
        // show.
        if (!submission.people.length) return;
        setOutcome({ type: 'running' });
        try {
          await send(submission);
        } catch (error) {
          const { message } = error as Error;
          logError(new Error(`Unable to save check-ins (code 3): ${message}`));
          // Without this the outcome would stay at "running" after an unexpected error.
          setOutcome(undefined);
          showSnackbar(t('textErrorUnableToSave', { code: '3' }));
        }
      }),
    /** Each label names its own contact: a guest may have come with another household. */
    reprint(checkIns: CheckIn[]) {
      const labels = print(checkIns, undefined, true);
      // With no labels, because printing is off or has failed, the outcome stays as it was.
      if (labels) setOutcome({ type: 'done', labels, reprint: true });
    },
  };
}
