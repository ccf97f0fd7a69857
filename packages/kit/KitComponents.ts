/** The components that screens are built from. */
export { KitIcon } from './icons/KitIcon';
export { KitLoader } from './loader/KitLoader';
export { KitText } from './text/KitText';
export { KitTouchable } from './touch/KitTouchable';
