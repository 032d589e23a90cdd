// The text of a shape of the source after the user wrote in it: paragraphs that nobody touched stay as they are, and new
// ones take bullets, indents and tab stops from those that look like them.
import { attr, deep, find, kid, kids } from '../../../../office/xml'
import { type Changes, looksAlike } from '../../source/prints'

const FITS = ['a:noAutofit', 'a:normAutofit', 'a:spAutoFit']

/** Changes the body in place; `ours` is the same text as the suite writes it. */
export function keepText(body: Element, ours: Element, changes: Changes): void {
  const { groups } = changes
  const shrunk = find(body, 'a:normAutofit')?.hasAttribute('fontScale') ?? false
  if (groups.has('body') || shrunk) keepBody(kid(body, 'a:bodyPr'), kid(ours, 'a:bodyPr'), groups.has('body'))
  if (!changes.text && !groups.has('letters') && !shrunk) return

  const old = kids(body, 'a:p')
  const isKnown = !groups.has('letters') && !shrunk && old.length === changes.before.length
  const written = kids(ours, 'a:p')
  const end = sameAtEnd(changes)
  const paragraphs = written.map((paragraph, at) => {
    const { before, now } = changes
    const fromEnd = now.length - at
    const same = !isKnown
      ? undefined
      : before.slice(0, at + 1).join() === now.slice(0, at + 1).join()
        ? old[at]
        : fromEnd <= end
          ? old[old.length - fromEnd]
          : undefined
    if (same) return same
    const like = old.length === before.length ? nearestAlike(changes, at) : undefined
    const look = like === undefined ? undefined : kid(old[like], 'a:pPr')
    if (like !== undefined) {
      kid(paragraph, 'a:pPr')?.remove()
      if (look) paragraph.prepend(look.cloneNode(true))
    }
    return paragraph
  })
  for (const paragraph of old) paragraph.remove()
  body.append(...paragraphs)
}

/** How many of the last paragraphs are the same, without those that are the same from the start. */
function sameAtEnd({ before, now }: Changes): number {
  const most = Math.min(before.length, now.length)
  let start = 0
  while (start < most && before[start] === now[start]) start++
  let end = 0
  while (end < most - start && before.at(-1 - end) === now.at(-1 - end)) end++
  return end
}

/** The paragraph of old that a new one looks like; the nearest of several. */
function nearestAlike({ before, now }: Changes, at: number): number | undefined {
  const own = now[at] ?? ''
  const alike = before.flatMap((print, index) => (looksAlike(print, own) ? [index] : []))
  return alike.sort((one, other) => Math.abs(one - at) - Math.abs(other - at))[0]
}

/** Columns, warps and turned letters stay. */
function keepBody(old: Element | undefined, ours: Element | undefined, all: boolean): void {
  if (!old || !ours) return
  if (all) for (const { name, value } of ours.attributes) old.setAttribute(name, value)
  const fit = kids(ours).find(({ nodeName }) => FITS.includes(nodeName))
  const known = kids(old).find(({ nodeName }) => FITS.includes(nodeName))
  if (!fit) return
  if (known) known.replaceWith(fit)
  else {
    const warp = kid(old, 'a:prstTxWarp')
    if (warp) warp.after(fit)
    else old.prepend(fit)
  }
}

const cellsOf = (table: Element): Element[][] => kids(table, 'a:tr').map(row => kids(row, 'a:tc'))

export const haveSameCells = (table: Element, rows: readonly (readonly string[])[]): boolean =>
  cellsOf(table).length === rows.length && cellsOf(table).every((row, at) => row.length === rows[at]?.length)

/** Letters of several looks stand in one cell, which a deck's table can't say. */
export const hasMixedCells = (frame: Element): boolean =>
  deep(frame, 'a:tc').some(cell => {
    const looks = deep(cell, 'a:r').map(run => {
      const look = kid(run, 'a:rPr')
      const said = ['b', 'i', 'u', 'strike', 'sz', 'baseline'].map(name => attr(look, name) ?? '')
      return said.concat(kids(look).map(child => child.outerHTML)).join()
    })
    return new Set(looks).size > 1
  })

/** Cells whose text changed are written anew in the look of their first letters. */
export function keepCells(table: Element, rows: readonly (readonly string[])[]): void {
  for (const [r, row] of cellsOf(table).entries())
    for (const [c, cell] of row.entries()) {
      const body = kid(cell, 'a:txBody')
      const text = rows[r]?.[c] ?? ''
      if (body && textOf(body) !== text) write(body, text)
    }
}

const textOf = (body: Element): string =>
  kids(body, 'a:p')
    .map(paragraph =>
      kids(paragraph)
        .map(run => (run.nodeName === 'a:br' ? '\n' : (kid(run, 'a:t')?.textContent ?? '')))
        .join(''),
    )
    .join('\n')

function write(body: Element, text: string): void {
  const old = kids(body, 'a:p')
  const [first] = old
  if (!first) return
  const look = find(body, 'a:rPr') ?? find(body, 'a:endParaRPr')
  const make = (name: string) => body.ownerDocument.createElementNS(first.namespaceURI, name)
  const lines = text.split('\n').map((line, at) => {
    const paragraph = make('a:p')
    const properties = kid(old[Math.min(at, old.length - 1)], 'a:pPr')
    if (properties) paragraph.append(properties.cloneNode(true))
    const named = (name: string) => {
      const own = make(name)
      for (const attribute of look?.attributes ?? []) own.setAttribute(attribute.name, attribute.value)
      for (const child of kids(look)) if (child.nodeName !== 'a:hlinkClick') own.append(child.cloneNode(true))
      return own
    }
    if (line) {
      const run = make('a:r')
      const letters = make('a:t')
      letters.textContent = line
      if (look) run.append(named('a:rPr'))
      run.append(letters)
      paragraph.append(run)
    } else if (look) paragraph.append(named('a:endParaRPr'))
    return paragraph
  })
  for (const paragraph of old) paragraph.remove()
  body.append(...lines)
}
