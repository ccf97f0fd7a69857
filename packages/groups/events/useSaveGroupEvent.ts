import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useWrite } from '~/auth/useWrite';
import { logError } from '~/kit/crashReporter';
import { useShellContext } from '~/kit/ShellContext';
import { getImageId } from '~/kit/utilities/images';
import { ImageService } from '~/service/ImageService';
import { handleError, isGone, isLost, isSaved } from '~/service/ServiceResponse';

import type { GroupEvent } from '../groupEventRecords';
import type { Group } from '../groupRecords';
import { GroupsService } from '../services/GroupsService';
import { updateCards } from './eventCards';
import { type GroupEventForm, readForm } from './groupEventForm';
import { finishReplacement, type SavedGroupEvent, saveGroupEvent } from './saveGroupEvent';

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
    ? [picture.sourceId, ...picture.images.map(({ id }) => id)]
    : [picture && getImageId(picture)].filter(id => id !== undefined);

/** Saves the form of an event, and then what depends on it: its cards in the chat, its old pictures and place. */
export function useSaveGroupEvent({ group, event: opened, timezone, onSaved }: Options) {
  const { t } = useTranslation('groups');
  const { appKey } = useShellContext().app;
  const { running, write } = useWrite<'saving'>();
  const [publishedAt] = useState(() => new Date().toISOString());
  const [event, setEvent] = useState(opened);
  const [before, setBefore] = useState(() => readForm(opened, timezone));
  /** An event that the saved one replaces, as long as it couldn't be deleted. */
  const [replaced, setReplaced] = useState<GroupEvent>();
  const mayExist = useRef(false);
  /** Pictures that were uploaded here, and then replaced or removed. */
  const unused = useRef<GroupEventForm['picture'][]>([]);

  async function send(token: string, form: GroupEventForm) {
    const request = { token, appKey };
    if (replaced && event) {
      const finished = await finishReplacement(replaced, event, request);
      if (!isGone(finished)) return fail(finished.status);
      setReplaced(undefined);
    }
    const response = await saveGroupEvent({
      ...{ ...request, group, timezone, event, before, form, publishedAt },
      mayExist: mayExist.current,
    });
    mayExist.current = isLost(response);
    const saved = response.body;
    if (!isSaved(response) || !saved?.replaces) return response;

    // from here on, the form is for the new event
    setEvent(saved.event);
    setBefore(readForm(saved.event, timezone));
    const finished = await finishReplacement(saved.replaces, saved.event, request);
    if (isGone(finished)) return response;
    setReplaced(saved.replaces);
    return fail(finished.status);
  }

  /** Failures here don't undo the save, so people hear nothing of them. */
  async function cleanUp(token: string, saved: SavedGroupEvent, form: GroupEventForm) {
    const shown = idsOf(form.picture);
    const old = [...unused.current, before.picture].flatMap(idsOf);
    for (const id of new Set(old.filter(id => !shown.includes(id))))
      await ImageService.deleteImage({ appKey, token, id });
    const place = before.location?.id;
    const isOfGroup = place === group._embedded?.location?.id;
    if (place && place !== form.location?.id && !isOfGroup)
      await GroupsService.DeleteGroupLocation({ id: place, token });
    await updateCards(saved, saved.replaces ?? opened, { appKey, token });
  }

  const save = (form: GroupEventForm) => {
    let userToken = '';
    return write('saving', {
      async send(token) {
        userToken = token;
        return send(token, form);
      },
      invalidates: ['group-events', 'group-event'],
      message: t(opened ? 'groupEventUpdated' : 'groupEventCreated'),
      onDone(saved) {
        void cleanUp(userToken, saved, form).catch(logError);
        onSaved(saved.event);
      },
    });
  };

  return {
    /** The event that the form changes, as the service has it. */
    event,
    before,
    /** Whether an earlier save isn't finished. */
    isUnfinished: Boolean(replaced),
    isSaving: Boolean(running),
    save,
    /** Call this with a picture that people have replaced or removed. */
    dropPicture: (picture: GroupEventForm['picture']) => void unused.current.push(picture),
  };
}

const fail = (status = 0) => ({ ...handleError({}), status });
