/*
 * Draws a table of three columns from a list of props: a fixed header row, then one row for each
 * entry in the order given. PropsTable turns an entry into a tuple of three strings, Row lays the
 * tuple out from left to right, and Cell chooses role, width and text style from its column and
 * from whether it is a header. An omitted or empty list leaves just the header row.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { KitText } from '~/kit/KitComponents';
import { KitColors } from '~/kit/tokens';

/** The props of a component. Each `name` must be unique. */
export type PropsList = { name: string; default: string; description: string }[];

/** A table of the props of a component. */
export const PropsTable = ({ propList = [] }: { propList?: PropsList }) => (
  <View role="table" style={styles.table}>
    <Row isHeader cells={['Name', 'Default', 'Description']} />
    {propList.map(prop => (
      <Row key={prop.name} cells={[prop.name, prop.default, prop.description]} />
    ))}
  </View>
);

/**
 * The position in the tuple decides the layout: index 2, the description, gets the wide cell. The
 * index can be the key because the columns never change their order.
 */
const Row = ({ cells, isHeader }: { cells: [string, string, string]; isHeader?: boolean }) => (
  <View role="row" style={styles.row}>
    {cells.map((text, column) => (
      <Cell key={column} isWide={column === 2} isHeader={isHeader}>
        {text}
      </Cell>
    ))}
  </View>
);

function Cell(props: { isWide: boolean; isHeader?: boolean; children: ReactNode }) {
  const { isWide, isHeader, children } = props;
  return (
    <View
      role={isHeader ? 'columnheader' : 'cell'}
      style={[styles.cell, isWide && styles.wide, isHeader && styles.header]}>
      <KitText
        black
        fontSize={10}
        lineHeight={14}
        bold={isHeader}
        center={isHeader}
        style={!isWide && styles.tight}>
        {children}
      </KitText>
    </View>
  );
}

/**
 * In a cell's style array `wide` comes after `cell`, so its automatic width replaces the 80. A row
 * 400 points wide has 400 - 2 * 80 - 2 * 1 = 238 left for the description.
 */
const styles = StyleSheet.create({
  // the background shows between the cells as thin lines
  table: { gap: 1, padding: 1, backgroundColor: KitColors.N150 },
  row: { flexDirection: 'row', gap: 1 },
  cell: { width: 80, paddingHorizontal: 2, paddingVertical: 4, backgroundColor: KitColors.N0 },
  wide: { flex: 1, width: 'auto', paddingHorizontal: 6 },
  tight: { letterSpacing: -0.25 }, // so that most names fit on one line
  header: { backgroundColor: KitColors.N100 },
});
