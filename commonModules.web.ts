/**
 * Modules that nearly all roots need. Browsers load them in one file, because the bundler would otherwise
 * write many small files: each takes a request, and they compress worse. `npm run bench` shows the effect.
 */
import '~/bible/ScriptureModal/ScriptureModalContext';
import '~/blocks/components/TextBlock/TextBlock';
import '~/blocks/page/BlockPageContext';
import '~/blocks/page/topBarStyle';
import '~/blocks/page/useReloadWithPage';
import '~/kit/animation/Animation';
import '~/kit/avatars/KitAvatar';
import '~/kit/controls/KitCopyrightLogo';
import '~/kit/controls/KitProgress';
import '~/kit/dates/range';
import '~/kit/featureFlags/FeatureFlag';
import '~/kit/forms/KeyboardAwareScrollView';
import '~/kit/hooks/useOnChange';
import '~/kit/hooks/useOnReturn';
import '~/kit/hooks/usePrevious';
import '~/kit/html/KitHtml';
import '~/kit/images/ImageIndicator';
import '~/kit/images/KitImage';
import '~/kit/layout/KitSafeArea';
import '~/kit/layout/KitSection';
import '~/kit/lists/KitList';
import '~/kit/lists/KitRefreshControl';
import '~/kit/navigation/BasicNavigator';
import '~/kit/navigation/LeftNavButton';
import '~/kit/overlays/SwipeDown';
import '~/kit/overlays/modalSizes';
import '~/kit/rows/IconBox';
import '~/kit/rows/KitBadge';
import '~/kit/sizes/ScreenContext';
import '~/kit/tiles/GridItem';
import '~/kit/tiles/HorizontalScroll';
import '~/kit/tiles/ProgressBand';
import '~/kit/touch/ButtonTouchable';
import '~/kit/webPage/WebPage';
import '~/kit/webPage/originOf';
import '~/media/PlayOrResume';
import '~/media/fetchMediaPlays';
import '~/media/useDownload';
import '~/media/useShellPlayback';
import '~/player/controls/ResumePlayControl';
