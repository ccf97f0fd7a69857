/** Metro writes the value of each `process.env.EXPO_PUBLIC_…` into the bundle. */
declare const process: { env: Record<string, string | undefined> };

/** What only its web half has. */
declare module 'react-native-web' {
  /** An element of the page with the styles of a view. */
  export function unstable_createElement(
    type: string,
    props: Record<string, unknown>,
  ): import('react').ReactElement;
  /** `id` is that of the element with the rules of all styles. */
  export const StyleSheet: { getSheet(): { id: string } };
}

declare module 'react-native-web/dist/vendor/react-native/VirtualizedList/VirtualizedListContext' {
  /** A list inside it scrolls by itself, also when React finds another list around both. */
  export function VirtualizedListContextResetter(props: {
    children: import('react').ReactNode;
  }): import('react').ReactElement;
}

declare module 'bible-reference-formatter/es6/en' {
  /** Throws what it can't read. */
  export default function format(style: 'niv-long', osis: string): string;
}

/** The library without its time zones. */
declare module 'moment-timezone/moment-timezone' {
  export { default } from 'moment-timezone';
}

/** Metro gives sounds a number, or in browsers an address. */
declare module '*.wav' {
  const source: number;
  export default source;
}
