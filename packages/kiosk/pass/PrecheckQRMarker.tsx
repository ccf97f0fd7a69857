import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';

import { KitAvatar, KitBrandIcon, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors } from '~/kit/tokens';

/** The size of the drawing, which is scaled so that it covers the window. */
const width = 1080;
const height = 810;

/** Where to hold the pass, and where to find it: behind the photo at the top of the app. */
export function PrecheckQRMarker() {
  const { t } = useTranslation('check-in');
  const { title, branding } = useShellContext().app;
  const { windowWidth, windowHeight } = useSizeClass();
  const scale = Math.max(windowWidth / width, windowHeight / height);
  return (
    <View style={styles.layer}>
      <View style={[styles.drawing, { transform: [{ scale }] }]}>
        <View style={styles.window} />
        <Svg width={width} height={height} style={StyleSheet.absoluteFill}>
          <Path
            d="M367 197v-36a24 24 0 0 1 24-24h36M653 137h36a24 24 0 0 1 24 24v36M713 423v36a24 24 0 0 1-24 24h-36M427 483h-36a24 24 0 0 1-24-24v-36"
            {...line}
            strokeWidth={8}
          />
          <Path d="M768 600c40 44 16 112-48 134m0 0l28 6m-28-6l16-24" {...line} strokeWidth={5} />
        </Svg>
        <View style={styles.texts}>
          {(['titleScanCheckinPass', 'titleScanCheckinPassYourAccount'] as const).map(text => (
            <KitText key={text} white center extraBold fontSize={36} lineHeight={46}>
              {t(text)}
            </KitText>
          ))}
        </View>
        <View aria-hidden style={styles.phone}>
          <KitText white bold fontSize={14} style={styles.clock}>
            10:26
          </KitText>
          <View style={styles.bar}>
            <KitBrandIcon
              size={36}
              imageUrl={branding?.brandLogo}
              backgroundColor={branding?.iconBackgroundColor || undefined}
            />
            <KitText white bold fontSize={18} numberOfLines={1} style={styles.title}>
              {title}
            </KitText>
            <KitAvatar size={36} />
          </View>
        </View>
      </View>
    </View>
  );
}

const line = { stroke: KitColors.N0, fill: 'none', strokeLinecap: 'round' } as const;

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    pointerEvents: 'none',
  },
  drawing: { flexShrink: 0, width, height },
  window: {
    position: 'absolute',
    top: 137,
    left: 367,
    width: 346,
    height: 346,
    borderRadius: 24,
    // darkens everything around the pass
    boxShadow: '0px 0px 0px 2000px rgba(0, 0, 0, 0.6)',
  },
  texts: { position: 'absolute', top: 510, right: 0, left: 0 },
  phone: {
    position: 'absolute',
    bottom: -20,
    left: 350,
    width: 380,
    height: 170,
    borderWidth: 4,
    borderColor: KitColors.N0,
    borderTopLeftRadius: 44,
    borderTopRightRadius: 44,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  clock: { marginTop: 14, marginLeft: 34 },
  bar: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 20 },
  title: { flex: 1 },
});
