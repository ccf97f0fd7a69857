/*
 * Lists the adults by name and photo and hands the chosen profile to the parent. The dialog works
 * with indexes, so the options must keep the order of adults for the lookup in onContinue to find
 * the right person.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { getFullName } from '~/checkIn/households';
import type { PeopleProfile } from '~/service/PeopleService';

import { OptionsModal } from '../dialogs/OptionsModal';

interface ContactChooserProps {
  adults: PeopleProfile[];
  onChoose(adult: PeopleProfile): void;
  onClose(): void;
}

/** The choice of the adult who is called in an emergency. */
export function ContactChooser({ adults, onChoose, onClose }: ContactChooserProps) {
  const { t } = useTranslation('check-in');
  // Undefined until somebody is picked, so no adult is preselected.
  const [selected, select] = useState<number>();
  return (
    <OptionsModal
      isVisible
      title={t('textChooseAPrimaryContact')}
      subtitle={t('textWhichParentReceiveMessage')}
      options={adults.map(adult => ({
        id: adult.id,
        title: getFullName(adult),
        avatar: adult._embedded?.photo?.id ?? '',
      }))}
      selectedOption={selected}
      setSelectedOption={select}
      onContinue={index => onChoose(adults[index])}
      onClose={onClose}
    />
  );
}
