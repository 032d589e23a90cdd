// A workbook that lies on a slide: the cells of its open sheet become a table.

import type { Box, TableElement } from '../../deck/elements'
import type { OpenDocument } from '../../office/open-document/source'
import { attr, count, deep, kid, kids } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'

/** What can still be read on a slide. */
const MOST = { rows: 40, columns: 20 }

/** Undefined when the object is no workbook, or one that is larger than a slide can show. */
export function readSheet(
  object: XmlElement,
  place: Box & { id: string },
  file: OpenDocument,
): TableElement | undefined {
  const path = (attr(object, 'href') ?? '').replace(/^\.\//, '').replace(/\/$/, '')
  const content = kid(object, 'document') ?? (path ? file.part(`${path}/content.xml`) : undefined)
  const sheets = kids(kid(kid(content, 'body'), 'spreadsheet'), 'table')
  const open = path
    ? deep(file.part(`${path}/settings.xml`), 'config-item').find(
        item => attr(item, 'name') === 'ActiveTable',
      )
    : undefined
  const sheet = sheets.find(each => attr(each, 'name') === open?.textContent) ?? sheets[0]

  const rows: string[][] = []
  for (const row of deep(sheet, 'table-row')) {
    const cells = kids(row).flatMap(cell =>
      Array<string>(count(cell, 'number-columns-repeated', MOST.columns + 1)).fill(
        kids(cell, 'p')
          .map(line => line.textContent)
          .join('\n'),
      ),
    )
    while (cells.length > 0 && !cells.at(-1)) cells.pop()
    for (let copy = count(row, 'number-rows-repeated', MOST.rows + 1); copy > 0; copy--) rows.push(cells)
  }
  while (rows.length > 0 && !rows.at(-1)?.length) rows.pop()
  const columns = Math.max(0, ...rows.map(row => row.length))
  if (!columns || rows.length > MOST.rows || columns > MOST.columns) return undefined
  return {
    type: 'table',
    ...place,
    header: false,
    band: false,
    rows: rows.map(row => [...row, ...Array<string>(columns - row.length).fill('')]),
    fs: Math.min(18, Math.max(8, Math.round((0.4 * place.h) / rows.length))),
  }
}
