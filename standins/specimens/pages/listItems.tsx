/*
 * Runs a few fixed searches and shows the results of each as rows, so that results of different
 * kinds can be compared after their conversion. The page renders one Found for each entry of
 * searches. Found loads by the title of its entry, extracts the results, converts each to a list
 * item and passes that item to Picture, which chooses the image component.
 */
import { StyleSheet } from 'react-native';

import { KitAppIcon } from '~/kit/avatars/KitAppIcon';
import { KitAvatar } from '~/kit/avatars/KitAvatar';
import { ImageIndicator } from '~/kit/images/ImageIndicator';
import { bodyOf } from '~/kit/loading/bodyOf';
import { useLoad } from '~/kit/loading/useLoad';
import { KitListItem } from '~/kit/rows/KitListItem';
import { joinParts, type ListItem } from '~/kit/rows/ListItem';
import { KitRadius } from '~/kit/tokens';
import { convertToListItem } from '~/listItems/convertToListItem';
import { extractSearchResults } from '~/listItems/searchResults';
import { type HitsRequest, search } from '~/service/SearchService';

import { Specimen } from '../Specimen';

/**
 * The order of the checks matters: showAvatar wins over the type, so an item of type 'app' that
 * also has showAvatar gets an avatar. All other items get an 80 by 45 picture.
 */
function Picture({ image, type, showAvatar, title }: ListItem) {
  if (showAvatar) return <KitAvatar imageUrl={image} nickname={title} size={45} />;
  if (type === 'app') return <KitAppIcon imageUrl={image} size={45} />;
  return (
    <ImageIndicator
      image={image}
      imageWidth={80}
      imageHeight={45}
      imageRadius={KitRadius.s}
      style={styles.picture}
    />
  );
}

const appFilterValue = 'CHURCH';

/** Searches whose results are of different kinds. All are converted to list items. */
const searches: Record<string, HitsRequest> = {
  Library: { domain: 'library', query: 'matchall', appFilterValue, size: 6 },
  Speakers: { type: ['tag:speaker'], query: 'matchall', appFilterValue, size: 3 },
  Apps: { domain: 'apps', query: 'matchall', containerAppKey: 'NETWORK', size: 3 },
};

function Found({ title }: { title: string }) {
  // The title in the key keeps the searches apart. The fields of read are spread last, so they win
  // over fields of the same name in the search.
  const { status, data } = useLoad(['found', title], async (read, title) =>
    bodyOf(await search({ ...searches[title], ...read })),
  );
  const items = extractSearchResults({ body: data });
  return (
    <Specimen title={`${title}: ${status}`}>
      {items.map((found, index) => {
        const item = convertToListItem(found, found.type);
        const subtitle = joinParts([item.subtitle, item.scriptures]);
        return (
          <KitListItem
            key={index}
            title={item.title ?? found.type}
            subtitle={subtitle}
            ImageComponent={<Picture {...item} />}
          />
        );
      })}
    </Specimen>
  );
}

export default function ListItemsPage() {
  return Object.keys(searches).map(title => <Found key={title} title={title} />);
}

const styles = StyleSheet.create({ picture: { width: 80, height: 45 } });
