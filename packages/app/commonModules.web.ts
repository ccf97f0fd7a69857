/**
 * Modules that nearly all roots need. Browsers load them in one file, because the bundler would otherwise
 * write many small files: each takes a request, and they compress worse. `npm run bench` shows the effect.
 */
import '~/kit/avatars/KitAvatar';
import '~/kit/controls/KitCopyrightLogo';
import '~/kit/controls/KitProgress';
import '~/kit/dates/range';
import '~/kit/featureFlags/FeatureFlag';
import '~/kit/fields/KitInput';
import '~/kit/hooks/useOnChange';
import '~/kit/hooks/useOnReturn';
import '~/kit/hooks/usePrevious';
import '~/kit/html/KitHtml';
import '~/kit/images/ImageIndicator';
import '~/kit/images/KitImage';
import '~/kit/layout/KitSafeArea';
import '~/kit/lists/KitList';
import '~/kit/navigation/BasicNavigator';
import '~/kit/navigation/LeftNavButton';
import '~/kit/overlays/KitModalV2';
import '~/kit/overlays/modalSizes';
import '~/kit/rows/IconBox';
import '~/kit/rows/KitBadge';
import '~/kit/sizes/ScreenContext';
import '~/kit/tiles/GridItem';
import '~/kit/tiles/HorizontalScroll';
import '~/kit/tiles/ProgressBand';
import '~/kit/touch/ButtonTouchable';
import '~/media/fetchMediaPlays';
import '~/media/useShellPlayback';
