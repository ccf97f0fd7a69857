/*
 * Builds the HTML of the adult, child and security labels out of one page frame and a few shared
 * pieces. Two kinds of placeholders are filled at different times: `${…}` once, when the module
 * loads, and `{{…}}` for each label, when Mustache renders it. The names in double braces must
 * therefore match the data that `printCheckInLabels` passes, which includes `paper`, `isSmall` and
 * the partial `fonts`. Mustache escapes the values in double braces, so names and notes can't
 * break the markup. The CSS of a label comes after that of the frame and can override it.
 */
import { labelFontFamily } from './labelFonts';

/** The built-in labels, with the placeholders of Mustache. Small paper has room for less. */

const createPage = (css: string, content: string) => `<!DOCTYPE html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<style>
{{> fonts}}
@page { size: {{paper.width}}mm {{paper.height}}mm; margin: 0 }
html, body, .label { width: {{paper.width}}mm; height: {{paper.height}}mm; margin: 0; overflow: hidden }
.label {
  box-sizing: border-box;
  color: black;
  font: 14px/1.43 ${labelFontFamily};
  -webkit-print-color-adjust: exact;
  print-color-adjust: exact;
}
.code {
  padding: 6px;
  border-radius: 8px;
  color: white;
  background: black;
  font-size: 28px;
  font-weight: 700;
  line-height: 1.2;
}
.rule { border-top: 1px solid black }
.small .rule { display: none }
.line { display: flex; white-space: pre }
.short { overflow: hidden; text-overflow: ellipsis }
.whole { flex: none; max-width: 70%; overflow: hidden; text-overflow: ellipsis }
${css}
</style>
</head>
<body><div class="label{{#isSmall}} small{{/isSmall}}">${content}</div></body>
</html>`;

/** On a line that is too long, the event gives way to the session, which says where to go. */
const eventLine = `<div class="line event">
<span class="short">{{event_name}}</span>{{#session_name}}<span class="whole"> • {{session_name}}</span>{{/session_name}}
</div>`;

/**
 * Shared by the labels without a header row. The lines need their own `justify-content`, since
 * each `.line` is a flex box whose content `text-align` doesn't centre.
 */
const centered = `
.label { display: flex; flex-direction: column; justify-content: center; padding: 12px; text-align: center }
.line { justify-content: center }`;

/**
 * `name_size` is worked out for the first and last name together, so both have to stay in one
 * element. Very long names may break anywhere. On small paper the frame hides the rule, and the
 * margins shrink from 18px to 0 and 6px.
 */
export const AdultLabelTemplate = createPage(
  `${centered}
.name { margin-bottom: 18px; font-weight: 800; overflow-wrap: anywhere }
.event { margin: 18px 0 }
.small .name { margin: 0; line-height: 1.1 }
.small .event { margin: 6px 0 0 }`,
  `<div class="name" style="font-size: {{name_size}}px">{{first_name}} {{last_name}}</div>
<div class="rule"></div>
${eventLine}`,
);

/**
 * The keys are also the names of the placeholders that `noteRow` writes, and the paths are drawn
 * for its `viewBox` of 24 × 24.
 */
const icons = {
  allergies:
    'M16 12.77A2 2 0 0 1 15.86 10.12A5 5 0 0 0 13.04 2.12A5.74 5.74 0 0 0 12 2A5 5 0 0 0 7 7A5 5 0 0 0 8.11 10.12A2 2 0 0 1 8 12.72A5.5 5.5 0 0 0 10.81 21.87A5.42 5.42 0 0 0 12 22A5.5 5.5 0 0 0 16 12.77M13 5A1 1 0 1 1 12 6A1 1 0 0 1 13 5M11 18A1 1 0 1 1 12 17A1 1 0 0 1 11 18M12 15A1 1 0 1 1 13 16A1 1 0 0 1 12 15M14 19A1 1 0 1 1 15 18A1 1 0 0 1 14 19Z',
  care_notes:
    'M12,21.35L10.55,20.03C5.4,15.36 2,12.27 2,8.5C2,5.41 4.42,3 7.5,3C9.24,3 10.91,3.81 12,5.08C13.09,3.81 14.76,3 16.5,3C19.58,3 22,5.41 22,8.5C22,12.27 18.6,15.36 13.45,20.03L12,21.35Z',
};

/**
 * Writes a Mustache section, not finished HTML: for `allergies` it has `{{allergies_size}}` and
 * `{{allergies}}` between `{{#allergies}}` and `{{/allergies}}`. An empty note is falsy for
 * Mustache, which then drops the whole row. The title must stay the same as in the text that
 * `printCheckInLabels` measures, such as "Allergies: …", or the font size no longer fits.
 */
const noteRow = (
  field: keyof typeof icons,
  title: string,
) => `{{#${field}}}<div class="note" style="font-size: {{${field}_size}}px">
<svg viewBox="0 0 24 24" width="20" height="20"><path d="${icons[field]}"/></svg>
<span>${title}: <b>{{${field}}}</b></span>
</div>{{/${field}}}`;

/**
 * The height of the first name is fixed at 48px, or 32px on small paper, so a smaller `name_size`
 * doesn't move the lines below. Names stay on one line and end in an ellipsis when too long.
 * `is_full` is set just for small paper with both notes, where the contact gives up its line; with
 * allergies alone, the contact stays.
 */
export const ChildLabelTemplate = createPage(
  `.label { padding: 4px 2.5mm 0 }
.header { display: flex; justify-content: space-between; align-items: center; gap: 12px }
.names { min-width: 0; white-space: nowrap }
.names div { overflow: hidden; text-overflow: ellipsis }
.first-name { height: 48px; line-height: 48px; font-weight: 800 }
.last-name { font-size: 16px }
.code { flex: none }
.rule { margin: 8px 0 }
.event { font-size: 16px }
.contact { margin: 4px 0 10px }
.note { display: flex; align-items: center; gap: 8px; min-height: 20px; margin-bottom: 6px; line-height: 1.1; overflow-wrap: anywhere }
.note svg { flex: none }
.small .first-name { height: 32px; line-height: 32px }
.small .last-name, .small .event, .small .contact { font-size: 12px; line-height: 14px }
.small .contact { margin: 0 }
.small .note { gap: 4px; min-height: 0; margin: 2px 0 0; line-height: 1 }
.small svg { width: 12px; height: 12px }`,
  `<div class="header">
<div class="names">
<div class="first-name" style="font-size: {{name_size}}px">{{first_name}}</div>
<div class="last-name">{{last_name}}</div>
</div>
{{#security_code}}<div class="code">{{security_code}}</div>{{/security_code}}
</div>
<div class="rule"></div>
${eventLine}
{{^is_full}}<div class="line contact">
<span class="short">Contact: {{contact_name}}</span>{{#contact_phone}}<span class="whole"> • {{contact_phone}}</span>{{/contact_phone}}
</div>{{/is_full}}
${noteRow('allergies', 'Allergies')}
${noteRow('care_notes', 'Care notes')}`,
);

/**
 * Has no line for the event and names no child, just the code that it shares with the child's
 * label. If no contact is known, Mustache leaves that line empty.
 */
export const SecurityLabelTemplate = createPage(
  `${centered}
.code { align-self: center }
.date { margin: 18px 0 8px; font-size: 28px; font-weight: 800; line-height: 1.2 }
.contact { font-size: 16px }
.rule { margin: 18px 0 }
.small { padding: 4px; line-height: 1.2 }
.small .code { padding: 2px 6px }
.small .date { margin: 2px 0 0; font-size: 16px }
.small .contact { font-size: 14px }`,
  `{{#security_code}}<div class="code">{{security_code}}</div>{{/security_code}}
<div class="date">{{date}}</div>
<div class="contact">{{contact_name}}</div>
<div class="rule"></div>
<div>Keep this label for secure check-out</div>`,
);
