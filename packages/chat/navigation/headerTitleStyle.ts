/**
 * For header titles; `as const` keeps `'bold'` a literal type.
 */
export const headerTitleStyle = { fontWeight: 'bold', fontSize: 16 } as const;
