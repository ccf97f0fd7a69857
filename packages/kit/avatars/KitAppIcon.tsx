/*
 * Rounds a composite image into a circle: a size of 40 gives a corner radius of 20.
 */
import { KitCompositeImage, type KitCompositeImageProps } from './KitCompositeImage';

export type KitAppIconProps = Pick<
  KitCompositeImageProps,
  'imageUrl' | 'size' | 'backgroundColor' | 'style' | 'testID'
>;

export const KitAppIcon = (props: KitAppIconProps) => (
  <KitCompositeImage {...props} borderRadius={props.size / 2} />
);
