/*
 * Edits two settings of a group and saves them from the header of the screen. The form keeps only
 * the user's choices and lays them over the loaded group, so a setting nobody touched follows the
 * group when it is loaded again.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useWrite } from '~/auth/useWrite';
import type { Group } from '~/groups/groupRecords';
import { GroupsService } from '~/groups/services/GroupsService';
import { PageContent } from '~/kit/KitComponents';
import { useSaveButton } from '~/kit/navigation/SaveButton';
import { useUnsavedChanges } from '~/kit/navigation/useUnsavedChanges';

import { GroupPage } from './GroupPage';
import { RadioBoxes } from './RadioBoxes';

/**
 * The constant assertion keeps the titles and icons as literal types, which the props of
 * RadioBoxes demand.
 */
const visibilities = [
  { value: true, icon: 'publish', title: 'public', subtitle: 'publicDescription' },
  { value: false, icon: 'eye-slash', title: 'private', subtitle: 'privateDescription' },
] as const;

const enrollments = [
  { value: 'open', icon: 'lock-open', title: 'open', subtitle: 'openDescription' },
  { value: 'closed', icon: 'lock', title: 'closed', subtitle: 'closedDescription' },
  {
    value: 'request_to_join',
    icon: 'shield-check',
    title: 'request_to_join',
    subtitle: 'requestToJoinDescription',
  },
] as const;

/** Who can find a group, and how people get in. */
export const VisibilityAndEnrollmentScreen = () => (
  <GroupPage>{group => <Form group={group} />}</GroupPage>
);

type Changes = Partial<Pick<Group, 'public' | 'enrollment_type'>>;

function Form({ group }: { group: Group }) {
  const { t } = useTranslation('messaging');
  const { running, write } = useWrite<'saving'>();
  // only what the user has changed is saved, so that another manager's changes stay
  const [changes, setChanges] = useState<Changes>({});
  // Choices win over the group: a private, open group with the changes { public: true } is shown
  // as public and open.
  const chosen = { ...group, ...changes };

  async function save() {
    const isSaved = await write('saving', {
      send: token => GroupsService.UpdateGroup({ id: group.id, token, body: changes }),
      invalidates: ['group'],
      message: t('settingsUpdated'),
    });
    // Each press makes a new object, so the same object means that nothing was pressed during the
    // request. Otherwise the later choices stay, and a failed save keeps them all.
    if (isSaved) setChanges(latest => (latest === changes ? {} : latest));
  }

  const isSaving = Boolean(running);
  // Values are compared, not the presence of keys: after a switch to public and back, changes
  // still has a key, but there is nothing to save.
  const hasChanges =
    chosen.public !== group.public || chosen.enrollment_type !== group.enrollment_type;
  useSaveButton({ canSave: hasChanges, isSaving, onSave: () => void save() });
  // people may leave while the service still saves
  useUnsavedChanges({ hasChanges: hasChanges && !isSaving, text: t('unsavedChangesDescription') });

  return (
    <PageContent>
      <RadioBoxes
        label={t('labelVisibility')}
        choices={visibilities}
        value={chosen.public}
        onChange={isPublic => setChanges({ ...changes, public: isPublic })}
      />
      <RadioBoxes
        label={t('labelEnrollment')}
        choices={enrollments}
        value={chosen.enrollment_type}
        onChange={type => setChanges({ ...changes, enrollment_type: type })}
      />
    </PageContent>
  );
}
