/** The components that screens are built from. */
export { KitButton } from './buttons/KitButton';
export { KitCalendarIcon } from './controls/KitCalendarIcon';
export { KitContainedIcon } from './controls/KitContainedIcon';
export { KitCopyrightLogo } from './controls/KitCopyrightLogo';
export { KitFloatingButton } from './controls/KitFloatingButton';
export { KitFrame } from './layout/KitFrame';
export { KitIcon } from './icons/KitIcon';
export { KitIconCircle } from './controls/KitIconCircle';
export { KitLink } from './controls/KitLink';
export { KitLoader } from './loader/KitLoader';
export { KitModal } from './overlays/KitModal';
export { KitSnack } from './overlays/KitSnack';
export { KitText } from './text/KitText';
export { KitToggle } from './controls/KitToggle';
export { KitTouchable } from './touch/KitTouchable';
export { KitTouchableIcon } from './controls/KitTouchableIcon';
