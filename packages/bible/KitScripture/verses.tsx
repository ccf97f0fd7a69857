import Color from 'color';
import debug from 'debug';
import {
  createContext,
  type ReactNode,
  useContext,
  useEffect,
  useEffectEvent,
  useState,
} from 'react';
import type { TextStyle } from 'react-native';

import { useThemeContext } from '~/kit/ThemeContext';
import { KitColors } from '~/kit/tokens';

const log = debug('umo:kit:component:KitScripture');

/** A verse as the passage's HTML marks it. */
export interface VerseAttributes {
  book?: string;
  chapter?: string;
  verse?: string;
}

export interface SelectedVerse {
  /** "John-3-16" */
  id: string;
  location: VerseAttributes;
  /** Absent where the passage doesn't tell it. */
  text?: string;
}

/** By the ids of the verses. */
export type SelectedVerses = Record<string, SelectedVerse>;

const idOf = ({ book, chapter, verse }: VerseAttributes) => [book, chapter, verse].join('-');

export interface VersesProps {
  /** Presses select verses and deselect them. */
  enableSelection?: boolean;
  initialSelected?: SelectedVerses;
  /** Hears of the selection at the start, and whenever it changes. */
  updateSelectedVerses?(verses: SelectedVerses): void;
  enableHighlights?: boolean;
  /** A colour for each highlighted verse, by its id. */
  highlightedVerses?: Record<string, unknown>;
  /** Called when any verse is pressed. */
  onPress?(): void;
}

interface Verses {
  /** Absent when a press would do nothing. */
  press?(verse: VerseAttributes, text?: string): void;
  /** Absent when nothing can be selected. */
  isSelected?(verse: VerseAttributes): boolean;
  markOf(verse: VerseAttributes): TextStyle | undefined;
}

const VersesContext = createContext<Verses>({ markOf: () => undefined });

/** What the verses of a passage look like and do. */
export const useVerses = () => useContext(VersesContext);

export function VersesProvider({
  enableSelection = false,
  initialSelected = {},
  updateSelectedVerses,
  enableHighlights = false,
  highlightedVerses = {},
  onPress,
  children,
}: VersesProps & { children?: ReactNode }) {
  const { colorForScheme } = useThemeContext();
  const [selected, setSelected] = useState(initialSelected);

  const report = useEffectEvent((verses: SelectedVerses) => {
    if (enableSelection) updateSelectedVerses?.(verses);
  });
  useEffect(() => report(selected), [selected]);

  function markOf(verse: VerseAttributes) {
    const id = idOf(verse);
    const highlight = enableHighlights && highlightedVerses[id];
    const isSelected = enableSelection && id in selected;
    const { N100, N500 } = KitColors;
    if (!highlight && !isSelected) return undefined;
    return {
      backgroundColor: highlight
        ? colorForScheme(highlightColors(highlight))
        : colorForScheme({ light: N100, dark: N500, default: N100 }),
      ...(isSelected && { textDecorationLine: 'underline' as const }),
    };
  }

  const isSelectable = enableSelection || enableHighlights;
  const verses: Verses = {
    press:
      onPress || isSelectable
        ? (verse, text) => {
            onPress?.();
            if (isSelectable) setSelected(known => toggled(known, verse, text));
          }
        : undefined,
    isSelected: enableSelection ? verse => idOf(verse) in selected : undefined,
    markOf,
  };
  return <VersesContext value={verses}>{children}</VersesContext>;
}

function toggled(selected: SelectedVerses, attributes: VerseAttributes, text?: string) {
  log('html attribs', attributes);
  const { book, chapter, verse } = attributes;
  const id = idOf(attributes);
  const { [id]: known, ...others } = selected;
  return known ? others : { ...selected, [id]: { id, location: { book, chapter, verse }, text } };
}

const marker = '#ffefb7';

/** The colour that somebody has chosen, and a darker one for white text. */
function highlightColors(highlight: unknown) {
  const light = typeof highlight === 'string' ? highlight : marker;
  try {
    return { light, dark: Color(light).darken(0.5).hex(), default: light };
  } catch {
    return highlightColors(marker); // nobody knows such a colour
  }
}
