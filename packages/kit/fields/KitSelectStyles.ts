/*
 * Holds the shared looks of the select field on all platforms. `viewContainer` is the base, and
 * `large`, `active` and `invalid` are meant to be listed after it in that order, so that an
 * invalid field stays red while it is active. `headlessAndroidPicker` and `inputWeb` stretch the
 * real control over the whole field, so a touch anywhere reaches it. The `modalView` styles stack
 * up to the iOS sheet: a free area that fills the rest, the bar with the button, and the wheel.
 */
import { Platform, StyleSheet } from 'react-native';

import { KitColors, KitRadius, KitSpacing } from '../tokens';

/**
 * N900 colours both the text and the border of an active field, so a change to it shows in both.
 */
const { N0, N100, N900, N1000, R500 } = KitColors;

/** Styles of select fields and of the iOS picker, whose greys and blue are those of the system. */
export const KitSelectStyles = StyleSheet.create({
  viewContainer: {
    height: 44,
    alignSelf: 'stretch',
    paddingHorizontal: 14,
    borderRadius: KitRadius.m,
    backgroundColor: N0,
    borderWidth: 1,
    borderColor: N100,
    ...(Platform.OS === 'android'
      ? { flexDirection: 'column', alignItems: 'stretch', paddingVertical: 11 }
      : { flexDirection: 'row', alignItems: 'center', paddingVertical: 0 }),
    justifyContent: Platform.select({
      ios: 'space-between',
      android: 'center',
      default: 'flex-end',
    }),
  },
  iconContainer: { position: 'absolute' },

  modalViewTop: { flex: 1 },
  modalViewMiddle: {
    height: 45,
    flexDirection: 'row',
    justifyContent: 'flex-end',
    alignItems: 'center',
    paddingHorizontal: 10,
    backgroundColor: '#f8f8f8',
    borderTopWidth: 1,
    borderTopColor: '#dedede',
    zIndex: 2,
  },
  done: { color: '#007aff', fontWeight: '600', fontSize: 17, paddingTop: 1, paddingRight: 11 },
  doneDepressed: { fontSize: 19 },
  modalViewBottom: { justifyContent: 'center', backgroundColor: '#d0d4da' },

  placeholder: { color: '#c7c7cd' },
  headlessAndroidPicker: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    color: 'transparent',
    opacity: 0,
  },
  inputIOS: { color: N900, fontSize: 16, fontWeight: 'normal' },
  inputAndroid: { color: N900, fontSize: 16, fontWeight: 'normal' },
  inputWeb: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    height: '100%',
    zIndex: 1,
    paddingLeft: 14,
    paddingRight: KitSpacing.xl,
    borderRadius: KitRadius.m,
    backgroundColor: 'transparent',
    color: N900,
    fontFamily: 'inherit',
    fontSize: 16,
    fontWeight: 'normal',
    lineHeight: 18,
    outlineColor: N1000,
    ...({ appearance: 'none' } as object), // only browsers know it, so the types don't
  },

  active: { borderWidth: 2, borderColor: N900, paddingHorizontal: KitSpacing.l - 1 },
  invalid: { borderWidth: 2, borderColor: R500 },
  large: { height: 54, paddingHorizontal: 18 },
  inputLarge: { fontSize: 20 },
  inputWebLarge: { fontSize: 20, paddingLeft: 18 },
});
