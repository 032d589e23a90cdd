// What a sheet says around its cells: columns, merged cells and the filter's area.
import { MAXC } from '../../../formula/addresses'
import { attributeOf, tagsIn } from '../../../office/tags'
import type { RawArea, RawSheet } from '../raw-book'
import { areaOf } from '../sheet-sizes'

type Columns = NonNullable<RawSheet['!cols']>

/**
 * Keys appear only for what was found, so a sheet without merges has no `!merges` at all. Of
 * several filters the first with a `ref` counts, and a merge whose `ref` gives no area is dropped.
 */
export function readAround(text: string): Pick<RawSheet, '!cols' | '!merges' | '!autofilter'> {
  const columns: Columns = []
  const merges: RawArea[] = []
  let filter: string | undefined
  for (const { name, kind, attributes } of tagsIn(text, 'col|mergeCell|autoFilter')) {
    const get = (attribute: string): string | undefined => attributeOf(attributes, attribute)
    if (kind === 'end') continue
    if (name === 'col') addColumns(columns, get)
    else if (name === 'autoFilter') filter ??= get('ref')
    else {
      const area = areaOf(get('ref'))
      if (area) merges.push({ s: { r: area.r1, c: area.c1 }, e: { r: area.r2, c: area.c2 } })
    }
  }
  return {
    ...(columns.length > 0 && { '!cols': columns }),
    ...(merges.length > 0 && { '!merges': merges }),
    ...(filter && { '!autofilter': { ref: filter } }),
  }
}

const MOST_SET = 64

/** A few bytes may speak of a thousand million columns. */
function addColumns(columns: Columns, get: (attribute: string) => string | undefined): void {
  // The file counts columns from 1: min="2" max="4" sets the places 1 to 3. The cap at MAXC bounds
  // the loop below, and a missing `min` or `max` becomes NaN, for which the loop sets nothing.
  const [first, last] = [Number(get('min')) - 1, Math.min(Number(get('max')) - 1, MAXC)]
  const column = {
    width: Number(get('width')) || 0,
    hidden: /^(?:1|true)$/.test(get('hidden') ?? ''),
    level: Number(get('outlineLevel')) || 0,
    // Of so many columns nobody has set each.
    fixed: last - first < MOST_SET && /^(?:1|true)$/.test(get('customWidth') ?? ''),
    grown: /^(?:1|true)$/.test(get('bestFit') ?? ''),
  }
  // The whole range shares one object, so changing it in one column would change it in the others.
  for (let c = Math.max(first, 0); c <= last; c++) columns[c] = column
}
