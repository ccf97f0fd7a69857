import { useState } from 'react';
import { View } from 'react-native';

import { getEnvironment } from '~/kit/environment';
import { KitPlayer } from '~/player/KitPlayer';

import { Specimen } from '../Specimen';

export default function PlayerPage() {
  const [url] = useState(
    () =>
      `${getEnvironment().imagesHost.replace('/images', '')}/cdn/my-shepherd/sunrise/index.m3u8`,
  );
  return (
    <Specimen title="Film">
      <View>
        <KitPlayer data={{ url }} />
      </View>
    </Specimen>
  );
}
