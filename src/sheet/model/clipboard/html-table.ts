// Tables as HTML, the other form in which cells travel through the clipboard.
import { safeColor } from '../../../shell/safe/colours'
import { esc } from '../../../shell/ui/dom'
import type { CellStyle } from '../workbook'

export interface StyledText {
  text: string
  style?: CellStyle
}

export function tableHtml(rows: readonly (readonly StyledText[])[]): string {
  const cell = ({ text, style = {} }: StyledText): string => {
    const [bg, fc] = [safeColor(style.bg), safeColor(style.fc)]
    const css = [
      style.b && 'font-weight:bold;',
      style.i && 'font-style:italic;',
      bg && `background:${bg};`,
      fc && `color:${fc};`,
    ]
    return `<td style="${css.filter(Boolean).join('')}">${esc(text)}</td>`
  }
  return `<table>${rows.map(row => `<tr>${row.map(cell).join('')}</tr>`).join('')}</table>`
}

/**
 * The texts of the first table in a piece of HTML; null without one. The markup is read in a document of its
 * own, where nothing loads and no script runs.
 */
export function readTable(html: string): string[][] | null {
  if (!/<table/i.test(html)) return null
  const table = new DOMParser().parseFromString(html, 'text/html').querySelector('table')
  return table && Array.from(table.rows, row => Array.from(row.cells, cellText))
}

/** The text as it is seen: breaks of the source are spaces, breaks of the markup are breaks. */
function cellText(cell: HTMLElement): string {
  for (const text of textNodes(cell)) text.data = text.data.replace(/[ \t\r\n]+/g, ' ')
  for (const br of cell.querySelectorAll('br')) br.replaceWith('\n')
  for (const block of cell.querySelectorAll('p, div, li')) if (block.nextElementSibling) block.append('\n')
  return (cell.textContent ?? '')
    .replaceAll('\u00a0', ' ')
    .replace(/ *\n */g, '\n')
    .trim()
}

function textNodes(root: HTMLElement): Text[] {
  const walker = root.ownerDocument.createTreeWalker(root, NodeFilter.SHOW_TEXT)
  const found: Text[] = []
  for (let node = walker.nextNode(); node; node = walker.nextNode()) found.push(node as Text)
  return found
}
