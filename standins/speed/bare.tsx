/*
 * Builds plain pages for a comparison of speed and starts the one that the window names. All of
 * them are registered first, then the starting time is marked, and only then does the chosen one
 * run with the props from the window. Registration therefore stays outside the measured time.
 */
import {
  AppRegistry,
  Dimensions,
  FlatList,
  Image,
  type ImageStyle,
  type RootTag,
  ScrollView,
  StyleSheet,
  Text,
  TextInput,
  type TextStyle,
  View,
} from 'react-native';

/** The pages that Keld is compared with. They look the same, but use only React Native. */

interface PictureProps {
  /**
   * Positions come with each style, since the page adds only "position: absolute".
   */
  texts: { text: string; style: TextStyle }[];
  pictures: { uri: string; style: ImageStyle }[];
  /**
   * Absolutely placed children don't stretch their container, so without this height there would
   * be nothing to scroll.
   */
  height: number;
}

/** Shows texts and images at given positions. */
const Picture = ({ texts, pictures, height }: PictureProps) => (
  <ScrollView contentContainerStyle={{ height }}>
    {pictures.map(({ uri, style }, index) => (
      <Image key={index} source={{ uri }} style={[styles.placed, style]} />
    ))}
    {texts.map(({ text, style }, index) => (
      <Text key={index} style={[styles.placed, style]}>
        {text}
      </Text>
    ))}
  </ScrollView>
);

interface Tile {
  title: string;
  subtitle: string;
  image: string;
}

const Tiles = ({ tiles }: { tiles: Tile[] }) => (
  <FlatList
    data={tiles}
    numColumns={2}
    renderItem={({ item }) => (
      <View style={styles.tile}>
        <Image source={{ uri: item.image }} style={styles.image} />
        <Text numberOfLines={1} style={styles.title}>
          {item.title}
        </Text>
        <Text numberOfLines={1}>{item.subtitle}</Text>
      </View>
    )}
  />
);

/**
 * Read once when the module loads. The list's offsets and the style of a chapter both use it and
 * must agree, or the pages would stop between two chapters.
 */
const { width } = Dimensions.get('window');

/** Pages of text, side by side. */
const Chapters = ({ chapters, first }: { chapters: string[]; first: number }) => (
  <FlatList
    horizontal
    pagingEnabled
    data={chapters}
    initialScrollIndex={first - 1}
    getItemLayout={(_, index) => ({ length: width, offset: width * index, index })}
    initialNumToRender={3}
    windowSize={3}
    renderItem={({ item }) => (
      <ScrollView style={styles.chapter}>
        <Text style={styles.verses}>{item}</Text>
      </ScrollView>
    )}
  />
);

/** The texts of a conversation, with the newest one at the bottom. */
const Messages = ({ texts }: { texts: string[] }) => (
  <FlatList
    inverted
    role="log"
    data={texts}
    renderItem={({ item }) => (
      <View style={styles.message}>
        <View style={styles.avatar} />
        <Text style={styles.text}>{item}</Text>
      </View>
    )}
  />
);

/**
 * Two columns of 50% fill a row, with the padding inside that width.
 */
const styles = StyleSheet.create({
  message: { flexDirection: 'row', padding: 8 },
  avatar: { width: 40, height: 40, marginRight: 12, borderRadius: 20, backgroundColor: '#ccc' },
  text: { flex: 1, fontSize: 16, lineHeight: 22 },
  placed: { position: 'absolute' },
  tile: { width: '50%', padding: 9 },
  image: { aspectRatio: 16 / 9, borderRadius: 8 },
  title: { fontWeight: 'bold' },
  chapter: { width, padding: 24 },
  verses: { fontFamily: 'serif', fontSize: 18, lineHeight: 30 },
});

/**
 * An element of the browser, so this page runs only on the web.
 */
const Field = () => <textarea />;

AppRegistry.registerComponent('Field', () => Field);
AppRegistry.registerComponent('Picture', () => Picture);
AppRegistry.registerComponent('Chapters', () => Chapters);
AppRegistry.registerComponent('Messages', () => Messages);
AppRegistry.registerComponent('Tiles', () => Tiles);

// Everything before this mark is excluded from times measured from it.
performance.mark('start');
// The root must be one of the five names registered above.
AppRegistry.runApplication(window.start.root, {
  rootTag: document.getElementById('root') as unknown as RootTag,
  initialProps: window.start.props,
});
