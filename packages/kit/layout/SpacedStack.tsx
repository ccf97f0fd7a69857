import { Children, type ReactNode } from 'react';
import { View, type ViewProps } from 'react-native';

/** All other props go to the column. */
interface SpacedStackProps extends ViewProps {
  /** The distance between two children. */
  spacing: number;
  /** Puts the last child into a box of its own, like the others. */
  wrapLastChild?: boolean;
  children?: ReactNode;
}

/** A column of views with the same distance between them. */
export function SpacedStack({ spacing, wrapLastChild, children, ...column }: SpacedStackProps) {
  const last = Children.count(children) - 1;
  return (
    <View {...column}>
      {Children.map(children, (child, index) => {
        if (child === null || child === undefined || (index === last && !wrapLastChild))
          return child;
        // what hangs below a child, such as an error message, covers the next ones
        const zIndex = last - index;
        return <View style={{ zIndex, marginBottom: index < last ? spacing : 0 }}>{child}</View>;
      })}
    </View>
  );
}
