// Plain text as the document's HTML: a paragraph for each line. The page collapses white space, so tabs
// and every second space of a run become no-break spaces.
import { esc } from '../../shell/base/dom'

export function textToHtml(text: string): string {
  return text
    .split(/\r\n|\r|\n/)
    .map(line => (line ? `<p>${keepSpaces(esc(line))}</p>` : '<p><br></p>'))
    .join('')
}

const keepSpaces = (line: string): string =>
  line.replaceAll('\t', '&nbsp;'.repeat(4)).replaceAll('  ', ' &nbsp;')
