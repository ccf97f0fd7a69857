import {
  CommonActions,
  type NavigationAction,
  useNavigation,
  usePreventRemove,
} from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { AlertButton } from 'react-native';

import { useIsOpen } from '../hooks/useIsOpen';
import { hostPlatform } from '../host';
import { kitAlert } from '../overlays/kitAlert';

interface Options {
  hasChanges: boolean;
  /** Says what the user would lose. */
  text: string;
  /**
   * Until the service has answered, nobody can tell whether the changes are lost: the screen stays. But if
   * the answer takes too long, people can leave.
   */
  isSaving?: boolean;
  /** On iOS, the question also offers to save. */
  onSave?(): void;
}

/** How long a save keeps the user on the screen. */
const maxSaveMs = 10_000;

/**
 * Asks before the user leaves a screen with changes. Returns a function that leaves it without a
 * question, for after they were saved. By default, it goes back.
 */
export function useUnsavedChanges({ hasChanges, text, isSaving, onSave }: Options) {
  const { t } = useTranslation(['messaging', 'common']);
  const navigation = useNavigation();
  const isOpen = useIsOpen();
  const isDone = useRef(false);
  const isAsking = useRef(false);
  /** Where the user goes if the changes can be saved, such as to the conversation of a notification. */
  const next = useRef<NavigationAction>(undefined);
  const savingSince = useRef(0);
  useEffect(() => {
    if (isSaving) savingSince.current = Date.now();
    else next.current = undefined;
  }, [isSaving]);

  usePreventRemove(hasChanges, ({ data }) => {
    const leave = () => navigation.dispatch(data.action);
    if (isDone.current) return leave();
    if (isSaving) next.current = data.action;
    const mustWait = isSaving && Date.now() - savingSince.current < maxSaveMs;
    if (mustWait || isAsking.current) return;
    isAsking.current = true;
    const answer = (act?: () => void) => () => {
      isAsking.current = false;
      // if the changes were saved meanwhile, the screen is gone, and this would close another one
      if (!isDone.current) act?.();
    };
    const saveFirst = () => {
      next.current = data.action;
      onSave?.();
    };
    const stay: AlertButton = {
      text: t('common:buttonTitleCancel'),
      style: 'cancel',
      onPress: answer(),
    };
    kitAlert(
      t('messaging:unsavedChangesTitle'),
      text,
      hostPlatform === 'ios' && onSave
        ? [
            { text: t('messaging:discard'), style: 'destructive', onPress: answer(leave) },
            { text: t('common:save'), onPress: answer(saveFirst) },
            stay,
          ]
        : [
            stay,
            { text: t('messaging:discardChanges'), style: 'destructive', onPress: answer(leave) },
          ],
      { cancelable: false },
    );
  });

  // a reload, or the way to another document, of which the navigation knows nothing
  useEffect(() => {
    if (!hasChanges || hostPlatform !== 'web') return;
    const askToUnload = (event: Event) => event.preventDefault();
    window.addEventListener('beforeunload', askToUnload);
    return () => window.removeEventListener('beforeunload', askToUnload);
  }, [hasChanges]);

  return (leave = () => navigation.dispatch(next.current ?? CommonActions.goBack())) => {
    isDone.current = true;
    // otherwise this would close another screen, or the next form in the same sheet
    if (isOpen() && navigation.isFocused()) leave();
  };
}
