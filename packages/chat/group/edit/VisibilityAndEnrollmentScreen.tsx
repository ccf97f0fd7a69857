import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import type { EnrollmentType, Group } from '~/groups/groupRecords';
import { GroupsService } from '~/groups/services/GroupsService';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import { KitSnack } from '~/kit/KitComponents';
import { invalidate } from '~/kit/loading/invalidate';

import { FormPage, GroupPage } from './GroupPage';
import { RadioBoxes } from './RadioBoxes';
import { useSaveButton } from './useSaveButton';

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

function Form({ group }: { group: Group }) {
  const { t } = useTranslation('messaging');
  const navigation = useNavigation();
  const { getValidatedUserToken } = useValidatedUserToken();
  const { running, run } = useOneAtATime<'saving'>();
  // only what the user has chosen, so that another manager's changes stay
  const [visibility, setVisibility] = useState<boolean>();
  const [enrollment, setEnrollment] = useState<EnrollmentType>();
  const isPublic = visibility ?? group.public;
  const enrollmentType = enrollment ?? group.enrollment_type;

  const save = () =>
    run('saving', async () => {
      const { status, body } = await GroupsService.UpdateGroup({
        id: group.id,
        token: await getValidatedUserToken(),
        body: { public: isPublic, enrollment_type: enrollmentType },
      });
      if (status !== 200 || !body) return void KitSnack.show(t('errorMessage'));
      invalidate('group');
      KitSnack.show('Settings updated');
      navigation.goBack();
    });

  useSaveButton({
    canSave: isPublic !== group.public || enrollmentType !== group.enrollment_type,
    isSaving: Boolean(running),
    onSave: () => void save(),
  });

  return (
    <FormPage>
      <RadioBoxes
        label={t('labelVisibility')}
        choices={visibilities}
        value={isPublic}
        onChange={setVisibility}
      />
      <RadioBoxes
        label={t('labelEnrollment')}
        choices={enrollments}
        value={enrollmentType}
        onChange={setEnrollment}
      />
    </FormPage>
  );
}
