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
import type { Group, GroupLocation } from '../groupRecords';
import { GroupsService } from '../services/GroupsService';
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

  const create = (newPlace: PlaceDetails) =>
    write('saving', {
      send: token => createLocation({ token, group, title, place: newPlace, ...shell }),
      message: t('messaging:successCreateGroupEventLocationMessage'),
      onDone: ({ id }) =>
        onSave({
          id,
          title,
          subtitle: newPlace.formatted_address,
          _embedded: { address: { id: '', ...toGroupAddress(newPlace) } },
        }),
    });

  const rename = (known: GroupLocation) =>
    write('saving', {
      send: token =>
        GroupsService.UpdateGroupLocation({
          id: known.id,
          token,
          body: { title, _embedded: known._embedded },
        }),
      message: t('messaging:successUpdateGroupEventLocationMessage'),
      onDone: () => onSave({ ...known, title }),
    });

  const address = location?.subtitle ?? place?.formatted_address ?? '';
  const [street, ...town] = address.split(', ');
  const { latitude, longitude } =
    location?._embedded?.address ?? (place ? toGroupAddress(place) : {});
  const hasChanged = Boolean(place) || (Boolean(location) && title !== (location?.title ?? ''));
  return (
    <FormPage
      title={t('messaging:groupEventLocationTitle')}
      footer={
        <DialogButtons
          confirmTitle={t('common:buttonTitleSave')}
          disabled={!hasChanged || Boolean(running)}
          isLoading={Boolean(running)}
          onCancel={onCancel}
          onConfirm={() => void (location ? rename(location) : create(place!))}
        />
      }>
      {location || place ? (
        <>
          {latitude !== undefined && longitude !== undefined && (
            <MapPreview {...{ latitude, longitude }} title={title || address} />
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
          onError={() => KitSnack.show(t('messaging:errorMessage'))}
        />
      )}
    </FormPage>
  );
}
