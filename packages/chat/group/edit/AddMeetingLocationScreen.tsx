import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useValidatedUserToken } from '~/auth/useValidatedUserToken';
import { type Group, type GroupLocation, GroupRoles } from '~/groups/groupRecords';
import { GroupsService } from '~/groups/services/GroupsService';
import { toGroupAddress } from '~/groups/toGroupAddress';
import { useOneAtATime } from '~/kit/hooks/useOneAtATime';
import {
  KitButton,
  KitIcon,
  KitInput,
  KitListItem,
  KitSnack,
  KitText,
  LoadStatus,
  PageContent,
} from '~/kit/KitComponents';
import { invalidate } from '~/kit/loading/invalidate';
import { useSaveButton } from '~/kit/navigation/SaveButton';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';
import { MapPreview } from '~/places/MapPreview';
import { PlacesAutocomplete } from '~/places/PlacesAutocomplete';
import type { PlaceDetails } from '~/service/PlacesService';

import { GroupPage } from './GroupPage';
import { useCloseScreen } from './useCloseScreen';
import { useGroupLocation } from './useGroupLocation';

/** Two miles: the map shows others only roughly where a group meets. */
const radius = 3218.68;

/** Where a group meets. */
export const AddMeetingLocationScreen = () => (
  <GroupPage>{group => <LocationPage group={group} />}</GroupPage>
);

function LocationPage({ group }: { group: Group }) {
  const load = useGroupLocation(group);
  if (group._embedded?.location && !load.data) {
    return (
      <PageContent>
        <LoadStatus load={load} />
      </PageContent>
    );
  }
  return <Form group={group} location={load.data} />;
}

function Form({ group, location }: { group: Group; location?: GroupLocation }) {
  const { t } = useTranslation('messaging');
  const close = useCloseScreen();
  const [place, setPlace] = useState<PlaceDetails>();
  const [title, setTitle] = useState(location?.title ?? '');
  const { running, run } = useOneAtATime<'saving' | 'removing'>();
  const { create, rename, remove } = useLocationRequests(group);

  /** Closes the page only if the request was successful. */
  async function finish(request: Promise<boolean>) {
    if (!(await request)) return void KitSnack.show(t('errorMessage'));
    invalidate('group');
    invalidate('group-location');
    close();
    KitSnack.show(t('successMeetingLocationMessage'));
  }

  useSaveButton({
    canSave: Boolean(place) || (Boolean(location) && title !== (location?.title ?? '')),
    isSaving: running === 'saving',
    onSave: () =>
      void run('saving', () => finish(location ? rename(location, title) : create(place!, title))),
  });

  const address = location?.subtitle ?? place?.formatted_address ?? '';
  const [street, ...town] = address.split(', ');
  const { latitude, longitude } =
    location?._embedded?.address ?? (place ? toGroupAddress(place) : {});
  return (
    <PageContent>
      <KitText role="heading" bold fontSize={20} color={KitColors.N900}>
        {t('meetingLocation')}
      </KitText>
      {location || place ? (
        <>
          <KitText fontSize={14} color={KitColors.N500}>
            {t('exactMeetingLocation')}
          </KitText>
          {latitude !== undefined && longitude !== undefined && (
            <MapPreview {...{ latitude, longitude, radius }} title={title || address} />
          )}
          <KitListItem
            title={street}
            subtitle={town.join(', ')}
            ImageComponent={<KitIcon name="not-filled-location" size={20} color={KitColors.N600} />}
          />
          <KitInput label={t('labelLocationNameOptional')} value={title} onChangeText={setTitle} />
        </>
      ) : (
        <PlacesAutocomplete
          placeholder={t('placeholderAddress')}
          onPlaceSelected={(_, details) => setPlace(details)}
          onError={() => KitSnack.show(t('errorMessage'))}
        />
      )}
      {location && (
        <KitButton
          secondary
          icon="minus-circle"
          iconSize={14}
          title={t('removeLocationButtonLabel')}
          isLoading={running === 'removing'}
          onPress={() => void run('removing', () => finish(remove(location)))}
        />
      )}
      {place && !location && (
        <KitButton secondary title={t('buttonTitleCancel')} onPress={() => setPlace(undefined)} />
      )}
    </PageContent>
  );
}

/** Each request resolves to whether it was successful. */
function useLocationRequests(group: Group) {
  const { app, user } = useShellContext();
  const { getValidatedUserToken } = useValidatedUserToken();

  return {
    async create(place: PlaceDetails, title: string) {
      const membership = group._embedded?.['group-members']?.find(
        ({ role, _embedded }) =>
          role.toLowerCase() === GroupRoles.Manager && _embedded?.['end-user']?.id === user?.id,
      );
      if (!membership) return false;
      const token = await getValidatedUserToken();
      const address = await GroupsService.CreateGroupAddress({
        token,
        body: {
          app_key: app.appKey,
          ...toGroupAddress(place),
          _embedded: { manager: { id: membership.id } },
        },
      });
      if (!address.body?.id) return false;
      const location = await GroupsService.CreateGroupLocation({
        token,
        body: {
          app_key: app.appKey,
          title,
          subtitle: place.formatted_address,
          type: ['group'],
          _embedded: { group: { id: group.id }, address: { id: address.body.id } },
        },
      });
      return location.status === 201 && Boolean(location.body);
    },

    async rename({ id, _embedded }: GroupLocation, title: string) {
      const token = await getValidatedUserToken();
      const body = { title, _embedded };
      const response = await GroupsService.UpdateGroupLocation({ id, token, body });
      return response.status === 200 && Boolean(response.body);
    },

    async remove({ id }: GroupLocation) {
      const token = await getValidatedUserToken();
      return (await GroupsService.DeleteGroupLocation({ id, token })).status === 204;
    },
  };
}
