/*
 * Draws the overlay of the scanner on a fixed canvas of 1080 by 810, and scales the whole canvas
 * to the window. The positions in the styles are therefore units of the canvas, not of the screen.
 * From top to bottom it shows a clear square with four corners, two lines of text, and an arrow to
 * the outline of a phone with the title and logo of the app.
 */
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { KitAvatar, KitBrandIcon, KitIcon, KitText } from '~/kit/KitComponents';
import { useShellContext } from '~/kit/ShellContext';
import { useSizeClass } from '~/kit/sizes/SizeClass';
import { KitColors } from '~/kit/tokens';

/** The size of the drawing, which is scaled so that it covers the window. */
const width = 1080;
/**
 * Changing the width or the height moves the drawing against the fixed positions below, which
 * count on both.
 */
const height = 810;
/** The width of the longer text with some space beside it, in ems. */
const widestText = 17;

/** Where to hold the pass, and where to find it: behind the photo at the top of the app. */
export function PrecheckQRMarker() {
  const { t } = useTranslation('check-in');
  const { title, branding } = useShellContext().app;
  const { windowWidth, windowHeight } = useSizeClass();
  // The larger ratio wins, so the canvas covers the window and the excess is cut off. A window of
  // 768 by 1024 gives a scale of 1.264, of which 607.5 units remain visible across. Divided by 17,
  // that makes a font size of about 35.7 instead of 36, so the longer text still fits.
  const scale = Math.max(windowWidth / width, windowHeight / height);
  // of a tablet that is held upright, the drawing shows only its middle
  const fontSize = Math.min(36, windowWidth / scale / widestText);
  return (
    <View style={styles.layer}>
      <View style={[styles.drawing, { transform: [{ scale }] }]}>
        <View style={styles.window} />
        {corners.map((corner, index) => (
          <View key={index} style={[styles.corner, corner]} />
        ))}
        <View style={styles.texts}>
          {(['titleScanCheckinPass', 'titleScanCheckinPassYourAccount'] as const).map(text => (
            <KitText key={text} white center extraBold fontSize={fontSize} lineHeight={46}>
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
        <View style={styles.arrow} />
        <View style={styles.arrowHead}>
          <KitIcon name="chevron-down" size={36} color={KitColors.N0} />
        </View>
      </View>
    </View>
  );
}

/**
 * Lies 4 units outside the clear window on each side: it starts at 133 and 363 where the window
 * starts at 137 and 367, and its side is 354 instead of 346. The lines of the corners, 8 wide,
 * thus straddle the edge of the window. Move both together.
 */
const frame = { top: 133, left: 363, side: 354 };
const cornerSize = 64;
/**
 * Where the lower and the right corners start: 133 + 354 - 64 = 423 from the top, and 363 + 354 -
 * 64 = 653 from the left.
 */
const end = {
  top: frame.top + frame.side - cornerSize,
  left: frame.left + frame.side - cornerSize,
};

/** The corners of the frame around the pass. */
const corners = [
  {
    top: frame.top,
    left: frame.left,
    borderTopWidth: 8,
    borderLeftWidth: 8,
    borderTopLeftRadius: 28,
  },
  {
    top: frame.top,
    left: end.left,
    borderTopWidth: 8,
    borderRightWidth: 8,
    borderTopRightRadius: 28,
  },
  {
    top: end.top,
    left: frame.left,
    borderBottomWidth: 8,
    borderLeftWidth: 8,
    borderBottomLeftRadius: 28,
  },
  {
    top: end.top,
    left: end.left,
    borderBottomWidth: 8,
    borderRightWidth: 8,
    borderBottomRightRadius: 28,
  },
];

/**
 * The layer centres the canvas, cuts off what sticks out and lets touches through to what lies
 * below. The canvas must not shrink, or a small window would squeeze it before it is scaled. The
 * phone hangs 20 units below the canvas, so its lower edge stays hidden.
 */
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
  corner: {
    position: 'absolute',
    width: cornerSize,
    height: cornerSize,
    borderColor: KitColors.N0,
  },
  /** From the text to the photo. */
  arrow: {
    position: 'absolute',
    top: 610,
    left: 640,
    width: 50,
    height: 98,
    borderTopWidth: 5,
    borderRightWidth: 5,
    borderTopRightRadius: 50,
    borderColor: KitColors.N0,
  },
  arrowHead: { position: 'absolute', top: 684, left: 671.5 },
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
