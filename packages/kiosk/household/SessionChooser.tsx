/*
 * Asks for one person's session and returns the chosen session object. The dialog works with
 * indexes, so options and sessions must keep the same order.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import type { EventSession } from '~/service/EventsService';
import type { PeopleProfile } from '~/service/PeopleService';

import { OptionsModal } from '../dialogs/OptionsModal';

interface SessionChooserProps {
  profile: PeopleProfile;
  sessions: EventSession[];
  current?: EventSession;
  onChoose(session: EventSession): void;
  onClose(): void;
}

export function SessionChooser(props: SessionChooserProps) {
  const { t } = useTranslation(['check-in', 'common']);
  const { profile, sessions, current, onChoose, onClose } = props;
  const [selected, select] = useState(() => {
    // If the second of three sessions is current, index 1 is preselected. No current session, or
    // one missing from the list, gives -1 and so null, which preselects nothing. This runs only on
    // mounting.
    const index = sessions.findIndex(({ id }) => id === current?.id);
    return index < 0 ? null : index;
  });
  return (
    <OptionsModal
      isVisible
      title={t('textChooseASessionFor', { name: profile.first_name })}
      continueTitle={t('common:buttonTitleSave')}
      options={sessions.map(({ id, title }) => ({ id, title }))}
      selectedOption={selected}
      setSelectedOption={select}
      onContinue={index => onChoose(sessions[index])}
      onClose={onClose}
    />
  );
}
