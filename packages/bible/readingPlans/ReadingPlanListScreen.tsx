/*
 * Fills a screen with the reading plan list, which brings its own title here, and keeps the top
 * space free; `ContentScreen` shows it for the shell's reading plan command.
 */
import { StyleSheet, View } from 'react-native';

import { useSchemeColors } from '~/kit/useSchemeColors';

import { useTopSpace } from '../pageLayout';
import { ReadingPlanList } from './ReadingPlanList';

/** The reading plan as a screen of its own. */
export function ReadingPlanListScreen() {
  const { background: backgroundColor } = useSchemeColors();
  return (
    <View style={[styles.fill, { backgroundColor, paddingTop: useTopSpace() }]}>
      <ReadingPlanList showTitle />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
