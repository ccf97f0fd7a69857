/*
 * Shows one icon in three colours at four sizes, twelve in all, with the table of props below; the
 * page puts its own sections together from Content, Title and PropsTable.
 */
import { View } from 'react-native';

import { KitContainedIcon, KitText } from '~/kit/KitComponents';

import { Content, Examples, Spacer, Title } from '../PageParts';
import { type PropsList, PropsTable } from '../PropsTable';

const propList: PropsList = [
  { name: 'name', default: '(required)', description: 'Name of the icon.' },
  { name: 'size', default: '(required)', description: '"xs", "sm", "md" or "lg".' },
  { name: 'color', default: 'default', description: '"default", "blue" or "green".' },
  { name: 'set', default: 'unstyled', description: 'Has no effect: there is one set of icons.' },
];

/**
 * Each pair holds the heading of a group and the value for the `color` prop. That value is also
 * the key of the group, so it must not repeat.
 */
const groups = [
  ['Default', 'default'],
  ['Blue', 'blue'],
  ['Green', 'green'],
] as const;

/**
 * Aligned at the end of a row, the size labels stay level although the icons above them differ in
 * height.
 */
export const KitContainedIconPreview = () => (
  <Content>
    <Title>Examples</Title>
    {groups.map(([heading, color]) => (
      <View key={color}>
        <KitText subtitle bold>
          {heading}
        </KitText>
        <Examples style={{ alignItems: 'flex-end' }}>
          {(['xs', 'sm', 'md', 'lg'] as const).map(size => (
            <View key={size} style={{ alignItems: 'center' }}>
              <KitContainedIcon name="linked" size={size} color={color} />
              <KitText>{size}</KitText>
            </View>
          ))}
        </Examples>
      </View>
    ))}
    <Title>Props</Title>
    <PropsTable propList={propList} />
    <Spacer />
  </Content>
);
