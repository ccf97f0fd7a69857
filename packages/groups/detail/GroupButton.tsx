/*
 * Turns the action that useGroupPage has worked out for the viewer into a button or a notice.
 * Pressing a button runs act from useJoinGroup, except that a request to join is confirmed first
 * and viewing opens the conversation instead. When joining calls for a sign-in, the dialog for it
 * is loaded and shown next to the button.
 */
import { Suspense, useState } from 'react';
import { useTranslation } from 'react-i18next';

import { QUENTERRA_AUTH_PROVIDER_ID } from '~/kit/authProviders';
import { dateFormatter } from '~/kit/dates';
import { getEnvironment } from '~/kit/environment';
import { KitButton, KitConfirmation, KitInfoBanner } from '~/kit/KitComponents';
import { loadOnUse } from '~/kit/loadOnUse';
import { useDialogs } from '~/kit/overlays/useDialogs';
import { useShellContext } from '~/kit/ShellContext';
import { SizeClass, useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors } from '~/kit/tokens';

import type { GroupPage } from './useGroupPage';
import { useJoinGroup } from './useJoinGroup';
import { useOpenConversation } from './useOpenConversation';

/**
 * AuthModal is a named export, so it is handed on as the default one. The import runs only on use,
 * which keeps the sign-in code out of the way of viewers who never need it.
 */
const AuthModal = loadOnUse(async () => ({
  default: (await import('~/auth/AuthModal')).AuthModal,
}));

/** The one thing that the viewer can do with a group, with the dialogs that it needs. */
export function GroupButton({ page }: { page: GroupPage }) {
  const { appKey } = useShellContext().app;
  const { act, isBusy, signIn } = useJoinGroup(page);
  const [hasSignIn, setHasSignIn] = useState(false);
  // Setting state while rendering is fine here because the check on hasSignIn lets it happen only
  // once. The flag never goes back to false, so the dialog stays mounted after isVisible has
  // turned false and can still react to that change.
  if (signIn.isVisible && !hasSignIn) setHasSignIn(true);
  return (
    <>
      <Action page={page} act={act} isBusy={isBusy} />
      {hasSignIn && (
        <Suspense>
          <AuthModal
            {...signIn}
            appKey={appKey}
            returnUrl={`${getEnvironment().host}/${encodeURIComponent(appKey)}/auth`}
            targetAuthProviderId={QUENTERRA_AUTH_PROVIDER_ID}
          />
        </Suspense>
      )}
    </>
  );
}

interface ActionProps {
  page: GroupPage;
  act(): void;
  isBusy: boolean;
}

function Action({ page, act, isBusy }: ActionProps) {
  const { t } = useTranslation('groups');
  const { sizeClass } = useSizeClass();
  const openConversation = useOpenConversation(page.channelUrl);
  // Shared by the buttons that run act directly. Viewing takes only the size from it, since
  // opening the conversation has nothing to do with the progress of joining.
  const button = { small: sizeClass === SizeClass.Medium, isLoading: isBusy, onPress: act };
  switch (page.action) {
    case 'view':
      // Without a way to open the conversation there is nothing to offer a member, so no button
      // appears at all.
      return openConversation ? (
        <KitButton
          small={button.small}
          title={t('buttonTitleViewInMessaging')}
          onPress={openConversation}
        />
      ) : null;
    case 'accept':
      return <KitButton {...button} title={t('buttonTitleAcceptInvite')} />;
    case 'join':
      return <KitButton {...button} title={t('buttonTitleJoinGroup')} />;
    case 'request':
      return <RequestButton act={act} isBusy={isBusy} />;
    // There is nothing to press while a request waits for an answer; the notice names the day on
    // which it was made.
    case 'pending': {
      const date = dateFormatter(page.joinRequest?.created_at, 'MMM D, YYYY');
      return (
        <Note
          icon="clock"
          title={t('infoPendingApproval')}
          text={t('infoRequestedToJoin', { date })}
        />
      );
    }
    case 'closed':
      return <Note icon="lock" title={t('enrollmentClosed')} text={t('enrollmentClosedDesc')} />;
    default:
      // Reached while the action is undefined, that is, while the facts that decide it are still
      // missing. The disabled button with a blank title holds the place, so that nobody presses an
      // action that may turn out to be another one.
      return <KitButton {...button} isLoading disabled title=" " />;
  }
}

/** The texts begin with a dash, for places where they follow the title on the same line. */
const Note = ({ text, ...props }: { icon: 'clock' | 'lock'; title: string; text: string }) => (
  <KitInfoBanner {...props} subtitle={text.replace(/^[\s–-]+/, '')} />
);

/**
 * The button itself only opens the confirmation. act is handed to the dialog's close when the
 * viewer confirms, so cancelling sends no request. The same title on both buttons tells the viewer
 * that the second press completes the first.
 */
function RequestButton({ act, isBusy }: Omit<ActionProps, 'page'>) {
  const { t } = useTranslation(['groups', 'messaging']);
  const dialogs = useDialogs<'request'>();
  const title = t('groups:buttonTitleViewInRequestToJoin');
  return (
    <>
      <KitButton title={title} isLoading={isBusy} onPress={() => dialogs.open('request')} />
      <KitConfirmation
        {...dialogs.propsOf('request')}
        title={t('messaging:requestToJoinModalTitle')}
        text={t('messaging:requestToJoinModalDesc')}
        confirmTitle={title}
        confirmColor={KitColors.N900}
        cancelTitle={t('messaging:buttonTitleCancel')}
        onConfirm={() => dialogs.close(act)}
      />
    </>
  );
}
