import { HeaderTitle } from '@react-navigation/elements';
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';

/**
 * Shows the title in the header only when the name in the list has scrolled away. Returns the scroll
 * listener for the list.
 */
export function useFadingTitle(title: string) {
  const navigation = useNavigation();
  const [scrollY] = useState(() => new Animated.Value(0));

  useLayoutEffect(() => {
    const opacity = scrollY.interpolate({
      inputRange: [95, 120],
      outputRange: [0, 1],
      extrapolate: 'clamp',
    });
    navigation.setOptions({
      headerTitle: () => <HeaderTitle style={{ opacity }}>{title}</HeaderTitle>,
    });
  }, [navigation, scrollY, title]);

  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) =>
    scrollY.setValue(nativeEvent.contentOffset.y);
}
