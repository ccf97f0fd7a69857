import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';

import { hostPlatform } from '../host';
import { kitAlert } from '../overlays/kitAlert';

interface Options {
  hasChanges: boolean;
  /** Says what the user would lose. */
  text: string;
  /** Until the service has answered, nobody can tell whether the changes are lost: the screen stays. */
  isSaving?: boolean;
  /** On iOS, the question also offers to save. */
  onSave?(): void;
}

/**
 * Asks before the user leaves a screen with changes. Returns a function that leaves it without a
 * question, for after they were saved.
 */
export function useUnsavedChanges({ hasChanges, text, isSaving, onSave }: Options) {
  const { t } = useTranslation(['messaging', 'common']);
  const navigation = useNavigation();
  const isDone = useRef(false);
  const isAsking = useRef(false);

  usePreventRemove(hasChanges, ({ data }) => {
    const leave = () => navigation.dispatch(data.action);
    if (isDone.current) return leave();
    if (isSaving || isAsking.current) return;
    isAsking.current = true;
    const answer = (act?: () => void) => () => {
      isAsking.current = false;
      act?.();
    };
    kitAlert(
      t('messaging:unsavedChangesTitle'),
      text,
      hostPlatform === 'ios' && onSave
        ? [
            { text: t('messaging:discard'), style: 'destructive', onPress: answer(leave) },
            { text: t('common:save'), style: 'cancel', onPress: answer(onSave) },
          ]
        : [
            { text: t('common:buttonTitleCancel'), style: 'cancel', onPress: answer() },
            { text: t('messaging:discardChanges'), style: 'destructive', onPress: answer(leave) },
          ],
      { cancelable: false }, // a press beside it would save
    );
  });

  // a reload, or the way to another document, of which the navigation knows nothing
  useEffect(() => {
    if (!hasChanges || hostPlatform !== 'web') return;
    const askToUnload = (event: Event) => event.preventDefault();
    window.addEventListener('beforeunload', askToUnload);
    return () => window.removeEventListener('beforeunload', askToUnload);
  }, [hasChanges]);

  return () => {
    isDone.current = true;
    navigation.goBack();
  };
}
