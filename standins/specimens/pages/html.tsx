/*
 * Passes sample HTML through `KitHtml`: a letter in full and truncated, a text that changes while
 * mounted, and markup that carries scripts. The same `letter` is used in three places, so editing
 * it changes those samples together.
 */
import { useState } from 'react';

import { KitButton } from '~/kit/buttons/KitButton';
import { KitHtml } from '~/kit/html/KitHtml';

import { Specimen } from '../Specimen';

/**
 * Covers paragraphs, an empty paragraph, both kinds of list and web, mail and phone links. The
 * line breaks within sentences are ordinary white space in HTML, not breaks in the text.
 */
const letter = `
  <p>Dear friends,</p>
  <p><br></p>
  <p>On <strong>Sunday</strong> we share a meal after the service. Bring <em>what you like</em>, and
  somebody who hasn’t been here before. The kitchen opens at ten, and many hands make light work.</p>
  <ul><li>Soup and bread are there</li><li>Salads, cakes and fruit are welcome, and so is whatever
  your grandmother used to make on days like this one</li></ul>
  <ol><li>Eat</li><li>Talk</li></ol>
  <p>Sign up on <a href="https://church.example/meal">our page</a>, write to
  <a href="mailto:meal@church.example">Ruth</a> or call <a href="tel:3035550100">303 555 0100</a>.</p>`;

/**
 * The scripts all try to set a document title to 'Run', which makes it visible if one of them is
 * executed. The second link has a leading space and an encoded line feed inside its scheme, which
 * browsers strip when they parse a URL.
 */
const hostile = `
  <p>These links lead nowhere: <a href="javascript:document.title='Run'">one</a>,
  <a href=" java&#10;script:document.title='Run'">two</a>,
  <a href="data:text/html,<script>opener.document.title='Run'</script>">three</a>.
  <script>document.title='Run'</script><img src="x" onerror="document.title='Run'"></p>`;

export default function HtmlPage() {
  // The button swaps the content of one mounted `KitHtml`, so the expandable view has to cope with
  // going from short to long and back.
  const [isLong, setLong] = useState(false);
  return (
    <>
      <Specimen title="A letter">
        <KitHtml content={letter} textSelectable />
      </Specimen>
      <Specimen title="The same letter, truncated">
        <KitHtml content={letter} expandable />
      </Specimen>
      <Specimen title="A text that changes">
        <KitHtml content={isLong ? letter : '<p>One line,</p><p>and another.</p>'} expandable />
        <KitButton small secondary title="Other text" onPress={() => setLong(!isLong)} />
      </Specimen>
      <Specimen title="Hostile HTML">
        <KitHtml content={hostile} />
      </Specimen>
    </>
  );
}
