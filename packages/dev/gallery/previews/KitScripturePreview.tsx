/*
 * Documents the props of the scripture component in a table, without a live example.
 */
import { Content, Title } from '../PageParts';
import { type PropsList, PropsTable } from '../PropsTable';
import { unset } from '../samples';

/**
 * An OSIS reference joins book, chapter and verse with dots: "John.3.16" is verse 16 of chapter 3
 * of John. The rows are plain text and are not checked against the component, which is not
 * imported here, so keep them in step with it by hand.
 */
const propList: PropsList = [
  { name: 'osis', default: "''", description: 'The passage, such as "John.3.16".' },
  { name: 'version', default: unset, description: 'Code of the translation.' },
  { name: 'bookName', default: "''", description: 'Shown above the passage.' },
  { name: 'showTitles', default: 'true', description: 'Shows the headings inside the passage.' },
  {
    name: 'showReferenceForOnePassage',
    default: 'false',
    description: 'Shows the reference above a single passage, too.',
  },
  { name: 'showBorder', default: 'false', description: 'Draws a line between passages.' },
  { name: 'enableSelection', default: 'false', description: 'Lets people select verses.' },
  { name: 'enableHighlights', default: 'false', description: 'Shows the highlights of verses.' },
  { name: 'highlightedVerses', default: unset, description: 'Colour of each highlighted verse.' },
  { name: 'onPress', default: unset, description: 'Called when a verse is pressed.' },
  { name: 'onOsisChange', default: unset, description: 'Called when the passage changes.' },
  { name: 'footerComponent', default: unset, description: 'Shown below the passage.' },
  { name: 'style', default: unset, description: 'For the view around the passage.' },
];

/**
 * The page uses Content and PropsTable directly. As it renders no scripture component, opening it
 * asks for no passage.
 */
export const KitScripturePreview = () => (
  <Content>
    <Title>Props</Title>
    <PropsTable propList={propList} />
  </Content>
);
