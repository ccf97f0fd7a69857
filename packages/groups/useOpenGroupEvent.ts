/*
 * Gives components one function for opening an event from whatever record they hold. It takes the
 * event's id and the embedded group's id, and navigates only if it has both.
 */
import { useTranslation } from 'react-i18next';

import { logError } from '~/kit/crashReporter';
import { useShellContext } from '~/kit/ShellContext';

import { type GroupEventPage, navigateToGroupEvent } from './navigateToGroupEvent';

/**
 * All fields are optional, so callers can pass a record as it came; the check happens on opening.
 */
interface OpenedEvent {
  id?: string;
  _embedded?: { group?: { id?: string } };
}

/** Returns a function that opens the page of an event, or says that the event can't be opened. */
export function useOpenGroupEvent(referrer?: GroupEventPage['referrer']) {
  const { t } = useTranslation('common');
  const { app, dispatchEvent } = useShellContext();
  const { appKey } = app;

  return ({ id: eventId, _embedded }: OpenedEvent) => {
    const groupId = _embedded?.group?.id;
    if (eventId && groupId) return navigateToGroupEvent({ groupId, eventId, appKey, referrer });
    // The log gets both ids and so shows which one was missing, while the user sees only a general
    // message.
    logError(new Error('Error navigating to group event. Missing eventId or groupId'), {
      extra: { groupId, eventId, appKey },
    });
    dispatchEvent({ type: 'SET_SNACKBAR_MESSAGE', payload: t('somethingWentWrong') });
  };
}
