/*
 * Shows one request to join a group and lets a manager approve or deny it. Either button only
 * opens a confirmation; confirming closes that dialog and then sends the answer, after which the
 * owner of the list is told the id. The same dialog state also opens the contact details of the
 * person.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useWrite } from '~/auth/useWrite';
import { timeFromNow } from '~/kit/dates';
import { hostPlatform } from '~/kit/host';
import {
  KitAvatar,
  KitButton,
  KitConfirmation,
  KitLink,
  KitModalV2,
  KitText,
  KitTouchableIcon,
} from '~/kit/KitComponents';
import { KitPopup } from '~/kit/overlays/KitPopup';
import { useDialogs } from '~/kit/overlays/useDialogs';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors, KitSpacing } from '~/kit/tokens';
import { createImageUrl } from '~/kit/utilities/images';

import { GroupsService } from '../services/GroupsService';
import { getFullName } from './getFullName';
import type { ShownRequest } from './useJoinRequests';
import { UserContactSheet } from './UserContactSheet';

/**
 * Each key has several uses: it is the status sent to the service, the name of the running write
 * and the name of the confirmation dialog. The values are translation keys in "messaging", and `as
 * const` keeps them literal so that the composed keys can be type-checked.
 */
const answers = {
  approved: {
    title: 'textApproveUsersRequest',
    text: 'textAreYouSureApproveRequest',
    confirm: 'buttonTitleYesApprove',
    done: 'requestApproved',
  },
  denied: {
    title: 'textDenyUsersRequest',
    text: 'textAreYouSureDenyRequest',
    confirm: 'buttonTitleYesDeny',
    done: 'requestDenied',
  },
} as const;

type Answer = keyof typeof answers;

/**
 * `onAnswered` gets the id of the request, not of the person. The row doesn't remember that it was
 * answered, so what becomes of it is up to its owner.
 */
interface JoinRequestRowProps {
  request: ShownRequest;
  onAnswered(id: string): void;
}

/** Somebody asks to join a group. Each row sends its own answer, so nobody waits for the one before. */
export function JoinRequestRow({ request, onAnswered }: JoinRequestRowProps) {
  const { t } = useTranslation(['messaging', 'common']);
  const isSmall = useSizeClass().sizeClass === SizeClass.Small;
  const dialogs = useDialogs<Answer | 'contact'>();
  // `running` names the answer being sent. That button shows the loading state while both are
  // disabled, so a request can't be approved and denied at once.
  const { running, write } = useWrite<Answer>();
  const { id, person, groupName, createdAt } = request;
  const fullName = getFullName(person);
  // The dialogs and the success message use the first name, while the row itself shows the full
  // name.
  const names = { name: person.first_name, group: groupName };

  // Called only from a confirmation, never directly from a button.
  const send = (status: Answer) =>
    write(status, {
      send: token => GroupsService.UpdateJoinRequest({ id, status, token }),
      invalidates: ['join-requests'], // after a refusal, too: another manager may have been faster
      message: t(`messaging:${answers[status].done}`, names),
      onDone: () => onAnswered(id),
    });

  // On small screens the two buttons stretch to share the width that the icon leaves; elsewhere
  // they keep their compact size.
  const shared = {
    height: 40,
    ...(isSmall
      ? { style: styles.stretched, paddingLeft: KitSpacing.m, paddingRight: KitSpacing.m }
      : { small: true }),
  };
  // On the web the name itself opens the contact details in a popup. On other platforms it is
  // plain text, so the icon with the modal is the only way there; small web screens offer both.
  // The button labels include the full name because a list has many buttons with the same title.
  // In a confirmation, the answer is sent from the callback given to `dialogs.close`, not beside
  // it, which leaves the moment of sending to the dialog helper.
  return (
    <View style={[styles.row, !isSmall && styles.wideRow]}>
      <View style={[styles.request, !isSmall && styles.wideRequest]}>
        <KitAvatar
          size={36}
          imageUrl={createImageUrl(person._embedded?.photo?.id)}
          nickname={fullName}
        />
        <View style={styles.texts}>
          <View style={styles.sentence}>
            {hostPlatform === 'web' ? (
              <KitPopup triggerType="click" content={<UserContactSheet person={person} />}>
                <KitLink bold underline="hover" color={KitColors.N900}>
                  {fullName}
                </KitLink>
              </KitPopup>
            ) : (
              <KitText bold color={KitColors.N900}>
                {fullName}
              </KitText>
            )}
            <KitText color={KitColors.N900}>
              {t('messaging:textWouldLikeToJoinGroup', { group: groupName })}
            </KitText>
          </View>
          <KitText fontSize={14} color={KitColors.N500}>
            {timeFromNow(createdAt)}
          </KitText>
        </View>
      </View>
      <View style={styles.actions}>
        <KitButton
          {...shared}
          color={KitColors.N900}
          title={t('messaging:buttonTitleApprove')}
          aria-label={`${t('messaging:buttonTitleApprove')} ${fullName}`}
          isLoading={running === 'approved'}
          disabled={Boolean(running)}
          onPress={() => dialogs.open('approved')}
        />
        <KitButton
          {...shared}
          secondary
          title={t('messaging:buttonTitleDeny')}
          aria-label={`${t('messaging:buttonTitleDeny')} ${fullName}`}
          isLoading={running === 'denied'}
          disabled={Boolean(running)}
          onPress={() => dialogs.open('denied')}
        />
        {(isSmall || hostPlatform !== 'web') && (
          <KitTouchableIcon
            name="action-h"
            buttonSize={44}
            color={KitColors.N900}
            aria-label={`${t('common:more')} ${fullName}`}
            onPress={() => dialogs.open('contact')}
          />
        )}
      </View>
      {(['approved', 'denied'] as const).map(status => (
        <KitConfirmation
          key={status}
          {...dialogs.propsOf(status)}
          title={t(`messaging:${answers[status].title}`, names)}
          text={t(`messaging:${answers[status].text}`, names)}
          confirmTitle={t(`messaging:${answers[status].confirm}`)}
          confirmColor={KitColors.N900}
          cancelTitle={t('messaging:buttonTitleNoCancel')}
          onConfirm={() => dialogs.close(() => void send(status))}
        />
      ))}
      <KitModalV2 {...dialogs.propsOf('contact')} anchorBottom={isSmall} coverScreen>
        <UserContactSheet person={person} />
      </KitModalV2>
    </View>
  );
}

/**
 * The base styles stack the request above its buttons. The wide ones are applied after them and
 * put both in one line, where `flex: 1` gives the request all the space that the buttons don't
 * need. In `sentence`, name and text are separate elements that may wrap, so the gap between
 * columns replaces a space.
 */
const styles = StyleSheet.create({
  row: {
    gap: KitSpacing.m,
    padding: KitSpacing.l,
    borderBottomWidth: 1,
    borderColor: KitColors.N100,
  },
  wideRow: { flexDirection: 'row', alignItems: 'center' },
  request: { flexDirection: 'row', gap: KitSpacing.m },
  wideRequest: { flex: 1 },
  texts: { flex: 1, gap: KitSpacing.xs },
  sentence: { flexDirection: 'row', flexWrap: 'wrap', columnGap: KitSpacing.xs },
  actions: { flexDirection: 'row', alignItems: 'center', gap: KitSpacing.s },
  stretched: { flex: 1 },
});
