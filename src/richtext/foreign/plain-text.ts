// Plain text as the document's HTML: a paragraph for each line. The page collapses white space, so every second space of a
// run becomes a no-break space.
import { esc } from '../../shell/base/dom'

export function textToHtml(text: string): string {
  return text
    .split(/\r\n|\r|\n/)
    .map(line => (line ? `<p>${keepSpaces(esc(line))}</p>` : '<p><br></p>'))
    .join('')
}

const keepSpaces = (line: string): string =>
  line.replaceAll('  ', ' &nbsp;').replaceAll('\t', '<span class="tab" contenteditable="false"></span>')
