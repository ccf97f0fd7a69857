import type { ComponentRef, RefObject } from 'react';
import type { View } from 'react-native';

/** Phones have no keyboard for menus. */
export function useMenuKeys(_menu: RefObject<ComponentRef<typeof View> | null>, _list: unknown) {}
