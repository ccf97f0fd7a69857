/*
 * Lets a manager of the settings set, rename or remove the place where a group meets. A group with
 * a stored location waits until that location is loaded, then the form opens on it; a group
 * without one starts with an address search. Saving creates a location from the picked place or
 * renames the stored one. Each write shares the same outcome: it names the group and location data
 * to invalidate, has a success message, and ends by calling leave.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useWrite } from '~/auth/useWrite';
import { createLocation } from '~/groups/createLocation';
import type { Group, GroupLocation } from '~/groups/groupRecords';
import { GroupsService } from '~/groups/services/GroupsService';
import { toGroupAddress } from '~/groups/toGroupAddress';
import { useGroupLocation } from '~/groups/useGroupLocation';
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
import { jsonOf } from '~/kit/loading/jsonOf';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';
import { MapPreview } from '~/places/MapPreview';
import { PlacesAutocomplete } from '~/places/PlacesAutocomplete';
import type { PlaceDetails } from '~/service/PlacesService';
import { isGone } from '~/service/ServiceResponse';

import { GroupPage } from './GroupPage';
import { useSettingsForm } from './useSettingsForm';

/** Two miles: the map shows others only roughly where a group meets. */
const radius = 3218.68;

/** Where a group meets. */
export const AddMeetingLocationScreen = () => (
  <GroupPage>{group => <LocationPage group={group} />}</GroupPage>
);

/**
 * The form must not mount before the stored location is there, because it copies the title into
 * its state only once, on its first render. A group without an embedded location goes straight to
 * the form.
 */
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
  const [place, setPlace] = useState<PlaceDetails>();
  const [title, setTitle] = useState(location?.title ?? '');
  const shell = useShellContext();
  const { running, write } = useWrite<'saving' | 'removing'>();
  // Shared by the three writes. onDone wraps leave in a function because leave is declared further
  // down: it is read only when a write finishes, by which time it has its value.
  const outcome = {
    invalidates: ['group', 'group-location'],
    message: t('successMeetingLocationMessage'),
    onDone: () => leave(),
  };

  // Stores a picked place as the location of the group. The subtitle and address stand after the
  // shell's spread, so no field of the shell can replace them.
  const create = (newPlace: PlaceDetails) =>
    write('saving', {
      ...outcome,
      send: token =>
        createLocation({
          token,
          group,
          title,
          isOfGroup: true,
          ...shell,
          subtitle: newPlace.formatted_address,
          address: toGroupAddress(newPlace),
        }),
      // Reads the group afresh instead of using the one from the props, which was fetched before
      // the location was created.
      async find(token) {
        const latest = jsonOf(await GroupsService.GetGroup({ id: group.id, token }));
        return latest._embedded?.location;
      },
    });

  // Sends the embedded data back as it was along with the new title; the address cannot be edited
  // in this form.
  const rename = ({ id, _embedded }: GroupLocation) =>
    write('saving', {
      ...outcome,
      send: token => GroupsService.UpdateGroupLocation({ id, token, body: { title, _embedded } }),
    });

  const remove = ({ id }: GroupLocation) =>
    write('removing', {
      ...outcome,
      send: token => GroupsService.DeleteGroupLocation({ id, token }),
      isDone: isGone,
    });

  // A picked place is a change by itself, while the title counts only for a stored location. So
  // after picking a place, typing a title and pressing cancel, nothing is left to save, though the
  // text is still in the state.
  const leave = useSettingsForm({
    hasChanges: Boolean(place) || (Boolean(location) && title !== (location?.title ?? '')),
    isSaving: running === 'saving',
    // Without a location, hasChanges is true only if a place was picked. The non-null assertion
    // relies on this and checks nothing at run time.
    onSave: () => void (location ? rename(location) : create(place!)),
  });

  // A stored location takes precedence over a picked place, here and for the coordinates.
  const address = location?.subtitle ?? place?.formatted_address ?? '';
  // Splits at the first comma for the two lines of the row: "1 Main St, Springfield, IL" becomes
  // "1 Main St" and "Springfield, IL". An address without a comma leaves the second line empty.
  const [street, ...town] = address.split(', ');
  // Either coordinate may be missing, and then the map is left out. The check below is against
  // null, because 0 is a valid latitude or longitude.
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
          {latitude != null && longitude != null && (
            <MapPreview
              latitude={latitude}
              longitude={longitude}
              radius={radius}
              title={title || address}
            />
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
          listWrapperStyle={{ position: 'relative', top: 0 }}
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
          onPress={() => void remove(location)}
        />
      )}
      {place && !location && (
        <KitButton
          secondary
          disabled={running === 'saving'}
          title={t('buttonTitleCancel')}
          onPress={() => setPlace(undefined)}
        />
      )}
    </PageContent>
  );
}
