import type { ViewStyle } from 'react-native';

/** The position of a block that is narrower than its page. Any other word fills the width. */
export const alignments: { [align in string]?: ViewStyle['alignSelf'] & ViewStyle['alignItems'] } =
  {
    start: 'flex-start',
    center: 'center',
    end: 'flex-end',
  };
