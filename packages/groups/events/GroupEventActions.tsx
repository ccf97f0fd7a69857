/*
 * Offers managers a menu for an event, with a dialog for each entry: the form for editing, and
 * confirmations for sharing and deleting. One state holds which dialog is open. Confirming closes
 * the dialog and starts a write, during which a loader replaces the menu. Deleting also removes
 * the event's cards from the chat, for which a hidden chat sign-in is mounted beside the menu.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useWrite } from '~/auth/useWrite';
import { ChatAuthContextProvider } from '~/chatCore/session/ChatAuthContext';
import { logError } from '~/kit/crashReporter';
import { useOnChange } from '~/kit/hooks/useOnChange';
import { hostPlatform } from '~/kit/host';
import {
  KitConfirmation,
  KitEventIcon,
  KitLoader,
  KitMoreMenu,
  KitOptionSelector,
  KitText,
} from '~/kit/KitComponents';
import { showOnNextPage } from '~/kit/overlays/nextPageMessage';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { handleError, isGone } from '~/service/ServiceResponse';

import type { GroupEvent } from '../groupEventRecords';
import { getGroupEventFrequencyFromRRule } from '../repetition';
import { CreateEditGroupEventsModal } from './CreateEditGroupEventsModal';
import { deleteCards, shareEvent, waitForCards } from './eventCards';
import { formatWhen } from './eventTimes';
import { getRules } from './groupEventForm';
import { deleteGroupEvent } from './saveGroupEvent';

interface GroupEventActionsProps {
  event: GroupEvent;
  /** Hides the menu. A form that is open stays, so that people don't lose what they have entered. */
  isDeleted: boolean;
  /** Called with the id of the changed event. It is a new one if the event has become a series. */
  onSaved(id: string): void;
  /**
   * Runs after the deletion is done, including the wait for the cards.
   */
  onDeleted(): void;
}

/**
 * Decides how the message about a deletion is shown: through the write itself, or on the next
 * page.
 */
const isWeb = hostPlatform === 'web';

/** What managers do with an event: change it, share it with the group, and delete it. */
export function GroupEventActions(props: GroupEventActionsProps) {
  const { event, isDeleted, onSaved, onDeleted } = props;
  const { t } = useTranslation(['groups', 'common']);
  const { appKey } = useShellContext().app;
  const { running, write } = useWrite<'sharing' | 'deleting'>();
  // A single value, so two dialogs can't be open together; undefined means none.
  const [open, setOpen] = useState<'edit' | 'share' | 'delete'>();
  const close = () => setOpen(undefined);

  // The chat doesn't answer with a response of the service, but write expects one. So the outcome
  // is translated: a sent card becomes status 200, anything falsy a general failure.
  const share = () =>
    write('sharing', {
      async send(token) {
        // An error is logged here and doesn't reach write as an exception.
        const isSent = await shareEvent(event, { appKey, token }).catch(logError);
        return isSent ? { status: 200, ok: true } : handleError({});
      },
      invalidates: ['group-event'], // another manager may have changed or deleted it
      message: t('groups:eventSharedToChat'),
    });

  // With isAll the deletion covers the whole series, otherwise this one event. The same flag goes
  // to the service and to the cards, so that both remove the same dates.
  const remove = (isAll: boolean) =>
    write('deleting', {
      async send(token) {
        const response = await deleteGroupEvent(event, { token, isAll });
        // The cards go after the event, and just if it is gone: after a failed deletion they still
        // point to something that exists. The write waits here, so the loader stays and onDeleted
        // comes later.
        if (isGone(response)) await waitForCards(deleteCards(event, isAll, { appKey, token }));
        return response;
      },
      isDone: isGone,
      invalidates: ['group-events'],
      message: isWeb ? undefined : t('groups:eventDeleted'),
      onDone() {
        // On the web the write has no message of its own. This one is handed over before
        // onDeleted, which may leave the page.
        if (isWeb) showOnNextPage(t('groups:eventDeleted'));
        onDeleted();
      },
    });

  // While a write runs there is no menu, so a second one can't be started from it. The dialogs
  // stand outside these conditions and stay mounted when the menu goes.
  return (
    <>
      {running && <KitLoader small />}
      {!running && !isDeleted && (
        <KitMoreMenu
          aria-label={t('common:more')}
          items={[
            { icon: 'edit', label: t('groups:labelEditEvent'), onPress: () => setOpen('edit') },
            { icon: 'share', label: t('groups:labelShareToChat'), onPress: () => setOpen('share') },
            {
              icon: 'delete',
              label: t('groups:labelDeleteEvent'),
              isRed: true,
              onPress: () => setOpen('delete'),
            },
          ]}
        />
      )}
      <CreateEditGroupEventsModal
        event={event}
        visible={open === 'edit'}
        setVisible={close}
        onSuccess={onSaved}
      />
      <KitConfirmation
        isVisible={open === 'share'}
        title={t('common:shareToChat')}
        text={t('common:shareThisEventDescription')}
        cancelTitle={t('common:buttonTitleNoCancel')}
        confirmTitle={t('common:buttonTitleYesShare')}
        confirmColor={KitColors.N900}
        onClose={close}
        onConfirm={() => {
          // The dialog doesn't wait for the outcome; the loader and the write's message take over
          // from it.
          close();
          void share();
        }}>
        <EventBox event={event} />
      </KitConfirmation>
      <DeleteEventConfirmModal
        event={event}
        isVisible={open === 'delete'}
        onClose={close}
        onConfirm={isAll => {
          // Closing changes isVisible, not the choice, which arrives here as an argument and so
          // can't be lost.
          close();
          void remove(isAll);
        }}
      />
      {/* the chat signs in beside the page, which needn't wait for it */}
      <View style={styles.hidden}>
        <ChatAuthContextProvider />
      </View>
    </>
  );
}

interface DeleteEventConfirmModalProps {
  event: GroupEvent;
  isVisible: boolean;
  onClose(): void;
  /**
   * True just if people chose all events of a series. For a single event it is false, as there is
   * nothing to choose.
   */
  onConfirm(isAll: boolean): void;
}

/**
 * Asks before deleting. For a series people must also pick between this date and all of them, and
 * the button stays disabled until they have.
 */
function DeleteEventConfirmModal({ event, onClose, ...props }: DeleteEventConfirmModalProps) {
  const { t } = useTranslation(['groups', 'common']);
  // An event counts as a series as soon as it has one rule.
  const isSeries = getRules(event).length > 0;
  // The position in titles: 0 for this event, 1 for all events. Undefined means not chosen yet,
  // which differs from 0.
  const [chosen, setChosen] = useState<number>();
  // also if it opens again while it still closes: nobody must delete all dates by an old choice
  useOnChange(props.isVisible, () => props.isVisible && setChosen(undefined));
  // The order matters, because the positions become the ids of the options and onConfirm takes 1
  // to mean all events. Swapping the two would delete a whole series where one date was meant.
  const titles = [t('groups:thisEventOnly'), t('groups:allEvents')];
  return (
    <KitConfirmation
      isVisible={props.isVisible}
      title={t(isSeries ? 'groups:deleteRecurringEvent' : 'groups:deleteEvent')}
      text={t('groups:deleteRecurringEventDesc')}
      cancelTitle={t('common:buttonTitleNoCancel')}
      confirmTitle={t('common:buttonTitleYesDelete')}
      isConfirmDisabled={isSeries && chosen === undefined}
      onClose={onClose}
      onConfirm={() => props.onConfirm(chosen === 1)}>
      <EventBox event={event} />
      {isSeries && (
        <KitOptionSelector
          optionHeight={58}
          rowMargin={KitSpacing.s}
          options={titles.map((title, id) => ({ id, title }))}
          selectedOption={chosen}
          onSelectOption={setChosen}
        />
      )}
    </KitConfirmation>
  );
}

/** Says which event is meant. */
const EventBox = ({ event }: { event: GroupEvent }) => (
  <View style={styles.box}>
    <KitEventIcon event={event} />
    <View style={styles.texts}>
      <KitText semiBold color={KitColors.N900}>
        {event.title}
      </KitText>
      <KitText fontSize={14}>{formatWhen(event)}</KitText>
      {getRules(event).length > 0 && (
        <KitText fontSize={14}>{getGroupEventFrequencyFromRRule(getRules(event))}</KitText>
      )}
    </View>
  </View>
);

/**
 * `hidden` keeps the chat sign-in mounted and working, while it takes no room on the page.
 */
const styles = StyleSheet.create({
  hidden: { display: 'none' },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: KitSpacing.m,
    paddingVertical: KitSpacing.l,
    borderTopWidth: 1,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
  texts: { flex: 1 },
});
