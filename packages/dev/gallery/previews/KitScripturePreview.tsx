import { Content, Title } from '../PageParts';
import { type PropsList, PropsTable } from '../PropsTable';
import { unset } from '../samples';

const propList: PropsList = [
  { name: 'osis', default: "''", description: 'The passage, such as "John.3.16".' },
  { name: 'version', default: unset, description: 'Code of the translation.' },
  { name: 'bookName', default: "''", description: 'Stands above the passage.' },
  { name: 'showTitles', default: 'true', description: 'Shows the headings inside the passage.' },
  {
    name: 'showReferenceForOnePassage',
    default: 'false',
    description: 'Puts the reference above a passage that stands alone.',
  },
  { name: 'showBorder', default: 'false', description: 'Draws a line between passages.' },
  { name: 'enableSelection', default: 'false', description: 'Lets people select verses.' },
  { name: 'enableHighlights', default: 'false', description: 'Paints the highlighted verses.' },
  { name: 'highlightedVerses', default: unset, description: 'The colour of each such verse.' },
  { name: 'onPress', default: unset, description: 'Called when a verse is pressed.' },
  { name: 'onOsisChange', default: unset, description: 'Called when another passage shows.' },
  { name: 'footerComponent', default: unset, description: 'Stands below the passage.' },
  { name: 'style', default: unset, description: 'For the view around the passage.' },
];

export const KitScripturePreview = () => (
  <Content>
    <Title>Props</Title>
    <PropsTable propList={propList} />
  </Content>
);
