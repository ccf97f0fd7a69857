import type { ViewStyle } from 'react-native';

/** Where a block stands that is narrower than its page. Any other word leaves it as wide as it can be. */
export const alignments: { [align in string]?: ViewStyle['alignSelf'] & ViewStyle['alignItems'] } =
  {
    start: 'flex-start',
    center: 'center',
    end: 'flex-end',
  };
