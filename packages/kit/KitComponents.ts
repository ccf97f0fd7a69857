/** The components that screens are built from. */
export { KitButton } from './buttons/KitButton';
export { KitIcon } from './icons/KitIcon';
export { KitLink } from './controls/KitLink';
export { KitLoader } from './loader/KitLoader';
export { KitText } from './text/KitText';
export { KitToggle } from './controls/KitToggle';
export { KitTouchable } from './touch/KitTouchable';
export { KitTouchableIcon } from './controls/KitTouchableIcon';
