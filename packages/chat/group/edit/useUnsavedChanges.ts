import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';

import { hostPlatform } from '~/kit/host';
import { kitAlert } from '~/kit/overlays/kitAlert';

interface Options {
  hasChanges: boolean;
  /** Until the service has answered, nobody can tell whether the changes are lost: the screen stays. */
  isSaving: boolean;
  onSave(): void;
}

/**
 * Asks before the user leaves a screen with changes. Returns a function that leaves it without a
 * question, for after they were saved.
 */
export function useUnsavedChanges({ hasChanges, isSaving, onSave }: Options) {
  const { t } = useTranslation(['messaging', 'common']);
  const navigation = useNavigation();
  const isDone = useRef(false);

  usePreventRemove(hasChanges, ({ data }) => {
    const leave = () => navigation.dispatch(data.action);
    if (isDone.current) return leave();
    if (isSaving) return;
    kitAlert(
      t('messaging:unsavedChangesTitle'),
      t('messaging:unsavedChangesDescription'),
      hostPlatform === 'ios'
        ? [
            { text: t('messaging:discard'), style: 'destructive', onPress: leave },
            { text: t('common:save'), style: 'cancel', onPress: onSave },
          ]
        : [
            { text: t('common:buttonTitleCancel'), style: 'cancel' },
            { text: t('messaging:discardChanges'), style: 'destructive', onPress: leave },
          ],
      { cancelable: false }, // a press beside it would save
    );
  });

  return () => {
    isDone.current = true;
    navigation.goBack();
  };
}
