/*
 * Builds the page around a media item and keeps a loader over it until the item and all related
 * rows are there. The screen supplies the wrappers, among them the scripture modal's context,
 * which the passages in the metadata need. The app inside renders its sections at once, even
 * without an item, because the rows must be mounted to load and to report that they are ready.
 * Each report goes into a set, and its size decides when the loader may go.
 */
import debug from 'debug';
import { useState } from 'react';

import { ScriptureModalContextProvider } from '~/bible/ScriptureModal/ScriptureModalContext';
import { hostPlatform } from '~/kit/host';
import { KitContainer } from '~/kit/KitComponents';
import { SizeClassV2, useSizeClass } from '~/kit/sizes/SizeClass';

import { BackgroundHeader } from '../frame/BackgroundHeader';
import { FullPageLoader } from '../frame/FullPageLoader';
import { KIT_CONTAINER_SIZE, useContentTop } from '../frame/measures';
import { MediaPageWrapper } from '../frame/MediaPageWrapper';
import { ScrollableApp } from '../frame/ScrollableApp';
import { useLoaderUntilReady } from '../frame/useLoaderUntilReady';
import { findImage, type MediaItem } from '../mediaRecords';
import { useAutoRotate } from '../useAutoRotate';
import { LinksAndDescriptionSection } from './LinksAndDescriptionSection';
import { MediaPlayer } from './MediaPlayer';
import { MetadataSection } from './MetadataSection';
import {
  MediaSeriesSection,
  RelatedByScriptureSection,
  RelatedByTopicSection,
} from './RelatedSections';

const log = debug('keld:media:mediaDetail:index');

interface MediaDetailProps {
  /** Absent while it is loading. */
  mediaItem?: MediaItem;
}

/** The page of a sermon, talk or live stream. */
export function MediaDetailScreen({ mediaItem }: MediaDetailProps) {
  log(`Launching media detail screen in ${hostPlatform}`);
  return (
    <MediaPageWrapper source="mediaDetail">
      <ScriptureModalContextProvider>
        <MediaDetailApp mediaItem={mediaItem} />
      </ScriptureModalContextProvider>
    </MediaPageWrapper>
  );
}

/**
 * The order here is the order on the page. The list stays outside the component because its
 * entries also serve as members of the set of ready sections, and its length is the number to wait
 * for.
 */
const relatedSections = [MediaSeriesSection, RelatedByTopicSection, RelatedByScriptureSection];

function MediaDetailApp({ mediaItem }: MediaDetailProps) {
  useAutoRotate();
  const isSmall = useSizeClass().sizeClassV2 < SizeClassV2.S;
  const marginTop = useContentTop();
  // Holds the section components that have reported. As a set, it counts a section once even if it
  // reports twice. The updater copies the latest set, so two rows that finish together don't
  // overwrite each other, and React sees a new object.
  const [readySections, setReadySections] = useState<ReadonlySet<unknown>>(new Set());
  // With three sections, two reports are not enough, and the third one fulfils the condition.
  const isLoading = useLoaderUntilReady(
    Boolean(mediaItem),
    readySections.size === relatedSections.length,
  );
  return (
    <>
      <FullPageLoader show={isLoading} />
      <ScrollableApp>
        <BackgroundHeader image={findImage(mediaItem, 'wide')} />
        <KitContainer size={KIT_CONTAINER_SIZE} noFlex style={{ marginTop }}>
          <MediaPlayer mediaItem={mediaItem} />
          <MetadataSection mediaItem={mediaItem} isSmall={isSmall} />
          <LinksAndDescriptionSection mediaItem={mediaItem} isSmall={isSmall} />
        </KitContainer>
        {relatedSections.map((Section, index) => (
          <Section
            key={index}
            mediaItem={mediaItem}
            onReady={() => setReadySections(ready => new Set(ready).add(Section))}
          />
        ))}
      </ScrollableApp>
    </>
  );
}
