/*
 * Lets people choose, rename or remove the place of an event. A search shows as long as there is
 * neither a given location nor a chosen place; after that come the address, a field for the name
 * and, if there are coordinates, a map. Saving first creates a location record and calls onSave
 * only when that is done, so the caller gets a place that already has an id.
 */
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

import { useWrite } from '~/auth/useWrite';
import {
  DialogButtons,
  KitButton,
  KitIcon,
  KitInput,
  KitListItem,
  KitSnack,
} from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { KitColors } from '~/kit/tokens';
import { MapPreview } from '~/places/MapPreview';
import { PlacesAutocomplete } from '~/places/PlacesAutocomplete';
import type { PlaceDetails } from '~/service/PlacesService';

import { createLocation } from '../createLocation';
import type { Group, GroupAddress, GroupLocation } from '../groupRecords';
import { toGroupAddress } from '../toGroupAddress';
import { FormPage } from './GroupEventModal';

interface GroupEventLocationScreenProps {
  group: Group;
  location?: GroupLocation;
  onCancel(): void;
  /** Gets the saved place, or nothing if the event should have none. */
  onSave(location?: GroupLocation): void;
}

/** Where an event takes place. The place is a record of its own, which exists before the event is saved. */
export function GroupEventLocationScreen({
  group,
  location,
  onCancel,
  onSave,
}: GroupEventLocationScreenProps) {
  const { t } = useTranslation(['messaging', 'common']);
  const shell = useShellContext();
  const { running, write } = useWrite<'saving'>();
  const [place, setPlace] = useState<PlaceDetails>();
  const [title, setTitle] = useState(location?.title ?? '');

  // A given location comes first, then the place from the search. With neither, there is no
  // address to show or save.
  const subtitle = location?.subtitle ?? place?.formatted_address ?? '';
  const address: Partial<GroupAddress> =
    location?._embedded?.address ?? (place ? toGroupAddress(place) : {});

  /** Another name makes another place: the old one may be the group's own, and people may still cancel. */
  const save = () =>
    write('saving', {
      send: token => createLocation({ token, group, title, subtitle, address, ...shell }),
      message: t(
        location
          ? 'messaging:successUpdateGroupEventLocationMessage'
          : 'messaging:successCreateGroupEventLocationMessage',
      ),
      onDone: ({ id }) =>
        onSave({ id, title, subtitle, _embedded: { address: { ...address, id: '' } } }),
    });

  // The first part becomes the title of the row and the rest is joined again: "1 Main St,
  // Springfield, IL" gives "1 Main St" and "Springfield, IL". An address without ", " leaves the
  // second line empty.
  const [street, ...town] = subtitle.split(', ');
  const { latitude, longitude } = address;
  // A place from the search can be saved at once. A given location needs another name first: with
  // "Gym" as its title, "Gym" leaves the button disabled and "Gym 2" enables it.
  const hasChanged = Boolean(place) || (Boolean(location) && title !== (location?.title ?? ''));
  // Removing writes nothing here: a given location is dropped by calling onSave without a value,
  // and a place from the search is only cleared, which brings the search back.
  return (
    <FormPage
      title={t('messaging:groupEventLocationTitle')}
      footer={
        <DialogButtons
          confirmTitle={t('common:buttonTitleSave')}
          disabled={!hasChanged || Boolean(running)}
          isLoading={Boolean(running)}
          onCancel={onCancel}
          onConfirm={() => void save()}
        />
      }>
      {location || place ? (
        <>
          {latitude != null && longitude != null && (
            <MapPreview latitude={latitude} longitude={longitude} title={title || subtitle} />
          )}
          <KitListItem
            title={street}
            subtitle={town.join(', ')}
            ImageComponent={<KitIcon name="not-filled-location" size={20} color={KitColors.N600} />}
          />
          <KitInput
            label={t('messaging:labelLocationNameOptional')}
            value={title}
            onChangeText={setTitle}
          />
          <KitButton
            secondary
            icon="minus-circle"
            iconSize={14}
            title={t('messaging:removeLocationButtonLabel')}
            onPress={() => (location ? onSave() : setPlace(undefined))}
          />
        </>
      ) : (
        <PlacesAutocomplete
          placeholder={t('messaging:placeholderAddress')}
          onPlaceSelected={(_, details) => setPlace(details)}
          listWrapperStyle={{ position: 'relative', top: 0 }}
          onError={() => KitSnack.show(t('messaging:errorMessage'))}
        />
      )}
    </FormPage>
  );
}
