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

/** The attributes that name a verse in the HTML of a passage. */
export interface VerseAttributes {
  book?: string;
  chapter?: string;
  verse?: string;
}

export interface SelectedVerse {
  /** "John-3-16" */
  id: string;
  location: VerseAttributes;
  /** Absent if the HTML has no text for the verse. */
  text?: string;
}

/** Keys are the ids of the verses. */
export type SelectedVerses = Record<string, SelectedVerse>;

const idOf = ({ book, chapter, verse }: VerseAttributes) => [book, chapter, verse].join('-');

export interface VersesProps {
  /** A press selects or deselects a verse. */
  enableSelection?: boolean;
  initialSelected?: SelectedVerses;
  /** Called with the selection on mount, and after each change. */
  updateSelectedVerses?(verses: SelectedVerses): void;
  enableHighlights?: boolean;
  /** The colours of highlighted verses. Keys are the ids of the verses. */
  highlightedVerses?: Record<string, unknown>;
  /** Called when any verse is pressed. */
  onPress?(): void;
}

interface Verses {
  /** Absent if a press has no effect. */
  press?(verse: VerseAttributes, text?: string): void;
  /** Absent if verses can't be selected. */
  isSelected?(verse: VerseAttributes): boolean;
  styleOf(verse: VerseAttributes): TextStyle | undefined;
}

const VersesContext = createContext<Verses>({ styleOf: () => undefined });

/** The styles and press handlers of verses. */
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

  const notify = useEffectEvent((verses: SelectedVerses) => {
    if (enableSelection) updateSelectedVerses?.(verses);
  });
  useEffect(() => notify(selected), [selected]);

  function styleOf(verse: VerseAttributes) {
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
    styleOf,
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

const defaultHighlight = '#ffefb7';

/** The user's colour for the light theme, and a darker one for white text in the dark theme. */
function highlightColors(highlight: unknown) {
  const light = typeof highlight === 'string' ? highlight : defaultHighlight;
  try {
    return { light, dark: Color(light).darken(0.5).hex(), default: light };
  } catch {
    return highlightColors(defaultHighlight); // not a valid colour
  }
}
