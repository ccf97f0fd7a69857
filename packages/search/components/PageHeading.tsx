/*
 * Renders a page's title as a heading with the screen's edge spacing, or nothing if a navigator
 * around it already shows a header.
 */
import { HeaderShownContext } from '@react-navigation/elements';
import { useContext } from 'react';

import { KitText } from '~/kit/KitComponents';
import { useScreenContext } from '~/kit/sizes/ScreenContext';
import { KitSpacing } from '~/kit/tokens';

/** The title of a page, where no header shows it. */
export function PageHeading({ title }: { title: string }) {
  const { edgeSpacing } = useScreenContext();
  // Both hooks have run before this return, so their order stays the same when the header appears
  // or goes.
  if (useContext(HeaderShownContext)) return null;
  return (
    <KitText
      h1
      black
      role="heading"
      style={{ marginHorizontal: edgeSpacing, marginVertical: KitSpacing.l }}>
      {title}
    </KitText>
  );
}
