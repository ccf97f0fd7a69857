import type { ViewStyle } from 'react-native';

/** The alignment of a block that is narrower than the page. Other values make it fill the width. */
export const alignments: { [align in string]?: ViewStyle['alignSelf'] & ViewStyle['alignItems'] } =
  {
    start: 'flex-start',
    center: 'center',
    end: 'flex-end',
  };
