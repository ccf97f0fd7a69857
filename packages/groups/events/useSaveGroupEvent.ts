import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useUserToken } from '~/auth/useUserToken';
import { useWrite } from '~/auth/useWrite';
import { logError } from '~/kit/crashReporter';
import { useIsOpen } from '~/kit/hooks/useIsOpen';
import { useShellContext } from '~/kit/ShellContext';
import { getImageId } from '~/kit/utilities/images';
import { ImageService } from '~/service/ImageService';
import { handleError, isGone, isSaved, mayBeDone } from '~/service/ServiceResponse';

import type { GroupEvent } from '../groupEventRecords';
import type { Group } from '../groupRecords';
import { GroupsService } from '../services/GroupsService';
import { updateCards, waitForCards } from './eventCards';
import { type GroupEventForm, readForm } from './groupEventForm';
import { finishReplacement, saveGroupEvent, updateChange } from './saveGroupEvent';

type Files = Pick<Partial<GroupEventForm>, 'picture' | 'location'>;

interface Options {
  group: Group;
  /** Without it, the form is for a new event. */
  event?: GroupEvent;
  timezone: string;
  onSaved(event: GroupEvent): void;
}

/** The ids of the files that belong to a picture. */
const idsOf = (picture: GroupEventForm['picture']) =>
  typeof picture === 'object'
    ? [picture.id, ...picture.images.map(({ id }) => id)]
    : [picture && getImageId(picture)].filter(id => id !== undefined);

/** Saves the form of an event, and then what depends on it: its cards in the chat, its old pictures and place. */
export function useSaveGroupEvent({ group, event: opened, timezone, onSaved }: Options) {
  const { t } = useTranslation(['groups', 'messaging']);
  const { appKey } = useShellContext().app;
  const { running, write } = useWrite<'saving'>();
  const [publishedAt] = useState(() => new Date().toISOString());
  const [event, setEvent] = useState(opened);
  const [before, setBefore] = useState(() => readForm(opened, timezone));
  /** An event that the saved one replaces, as long as it couldn't be deleted. */
  const [replaced, setReplaced] = useState<GroupEvent>();
  /** The forms of saves that have failed, though the service may have taken them. */
  const unclear = useRef<GroupEventForm[]>([]);
  const isSending = useRef(false);
  /** Pictures and places that exist since people have chosen them here, though no saved event has them. */
  const unsaved = useRef<Files[]>([]);
  const isOpen = useIsOpen();
  const getToken = useUserToken();

  /** Deletes the pictures and places that the saved event doesn't have. */
  async function deleteUnused(token: string, files: readonly Files[], saved: Files) {
    const pictures = new Set(files.flatMap(({ picture }) => idsOf(picture)));
    const places = new Set(files.map(({ location }) => location?.id));
    for (const id of pictures)
      if (!idsOf(saved.picture).includes(id)) await ImageService.delete(appKey, 'image', id, token);
    const used = [undefined, saved.location?.id, group._embedded?.location?.id];
    for (const id of places)
      if (id && !used.includes(id)) await GroupsService.DeleteGroupLocation({ id, token });
  }

  /** What people have chosen for an event that they don't save. */
  async function discard() {
    if (isSending.current || unclear.current.length) return; // the service may need them
    const files = unsaved.current;
    unsaved.current = [];
    const token = files.length ? await getToken() : undefined;
    if (token) await deleteUnused(token, files, before);
  }
  const onLeave = useEffectEvent(() => void discard().catch(logError));
  useEffect(() => () => onLeave(), []);

  async function send(token: string, form: GroupEventForm) {
    const request = { token, appKey };
    if (replaced && event) {
      const finished = await finishReplacement(replaced, event, request);
      if (!isGone(finished)) return fail(finished.status);
      setReplaced(undefined);
    }
    const { status, body: change } = await updateChange({ event, before, form, timezone }, token);
    if (!change) return fail(status);
    if (!isOpen()) return cancelled;
    const response = await saveGroupEvent({
      ...request,
      ...change,
      group,
      publishedAt,
      unclear: unclear.current,
    });
    if (isSaved(response)) unclear.current = [];
    else if (mayBeDone(response)) unclear.current.unshift(change.form);
    const saved = response.body;
    if (!isSaved(response) || !saved) return response;

    if (saved.replaces) {
      // from here on, the form is for the new event
      setEvent(saved.event);
      setBefore(form);
      const finished = await finishReplacement(saved.replaces, saved.event, request);
      if (!isGone(finished)) {
        unsaved.current = [];
        setReplaced(saved.replaces);
        return fail(finished.status);
      }
    }
    // failures from here on don't undo the save, so people hear nothing of them
    await waitForCards(updateCards(saved, saved.replaces ?? opened, request));
    // the change must be the saved one: other managers have chosen files, too
    const files = [...unsaved.current, change.before];
    unsaved.current = [];
    void deleteUnused(token, files, change.form).catch(logError);
    return response;
  }

  const save = (form: GroupEventForm) =>
    write('saving', {
      async send(token) {
        isSending.current = true;
        const response = await send(token, form);
        isSending.current = false;
        if (!isSaved(response) && !isOpen()) void discard().catch(logError);
        return response;
      },
      invalidates: ['group-events', 'group-event'],
      message: t(opened ? 'groupEventUpdated' : 'groupEventCreated'),
      explain: response => (response === cancelled ? undefined : t('messaging:errorMessage')),
      onDone: saved => onSaved(saved.event),
    });

  return {
    /** The event that the form changes, as the service has it. */
    event,
    before,
    /** Whether an earlier save isn't finished. */
    isUnfinished: Boolean(replaced),
    isSaving: Boolean(running),
    save,
    /** Call this with each change, whose pictures and places exist before the event is saved. */
    keepTrack({ picture, location }: Files) {
      if (typeof picture === 'object' || location) unsaved.current.push({ picture, location });
    },
  };
}

const fail = (status = 0) => ({ ...handleError({}), status });

/** For people who have closed the form before their change was sent. */
const cancelled = fail(400);
