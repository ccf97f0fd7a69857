import { useTranslation } from 'react-i18next';

import { useSaveButton } from '~/kit/navigation/SaveButton';
import { useUnsavedChanges } from '~/kit/navigation/useUnsavedChanges';

interface SettingsForm {
  hasChanges: boolean;
  isSaving: boolean;
  onSave(): void;
}

/**
 * Gives a form of the group's settings its "Save" button, and asks before the user leaves it with
 * changes. Returns a function that leaves it without a question, for after they were saved.
 */
export function useSettingsForm({ hasChanges, isSaving, onSave }: SettingsForm) {
  const { t } = useTranslation('messaging');
  useSaveButton({ canSave: hasChanges, isSaving, onSave });
  return useUnsavedChanges({ hasChanges, text: t('unsavedChangesDescription'), isSaving, onSave });
}
