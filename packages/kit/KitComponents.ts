/** The components that screens are built from. */
export { KitIcon } from './icons/KitIcon';
export { KitText } from './text/KitText';
export { KitTouchable } from './touch/KitTouchable';
