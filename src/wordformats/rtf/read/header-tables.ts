// The tables at the beginning of a file: fonts, colours, styles and the authors of changes. An entry ends with a
// semicolon, that of a font also with its group.
import { codePageOf, codePageOfCharset } from '../../../office/binary/code-pages'
import type { RunProps } from '../../docx/read/parts/properties'
import type { Destination, Reading } from './reading'

export const isTable = (to: Destination): boolean =>
  to === 'fonts' || to === 'colours' || to === 'styles' || to === 'authors'

/**
 * What it reads gathers in `reading.entry` until `endEntry` stores it. In the font table `f` also
 * closes the entry before, so a font without a semicolon is kept too. `cpg` wins over `fcharset`,
 * whichever of them comes first.
 */
export function tableWord(reading: Reading, name: string, value = 0): void {
  const { entry, group } = reading
  if (group.to === 'fonts') {
    if (name === 'f') {
      // `endEntry` puts a new object into `reading.entry`, so the number has to go there; `entry`
      // still points at the font before.
      endEntry(reading)
      reading.entry.number = value
    } else if (name === 'fcharset') entry.page ??= codePageOfCharset(value)
    else if (name === 'cpg' && value > 0) entry.page = codePageOf(value)
  } else if (group.to === 'colours') {
    const part = ['red', 'green', 'blue'].indexOf(name)
    // An entry without words gets no colour: in `\colortbl;\red5` the empty one in front is stored
    // as undefined and still takes index 0.
    entry.colour ??= [0, 0, 0]
    if (part >= 0) entry.colour[part] = value
  } else if (group.to === 'styles') {
    if (name === 's') {
      entry.number = value
      group.look = {}
    } else if (name === 'sbasedon') entry.parent = value
    else if (name === 'outlinelevel') entry.level = value + 1
  }
}

export function endEntry(reading: Reading): void {
  const { entry, group, fonts, colours, styles, authors } = reading
  reading.entry = { name: '' }
  const name = entry.name.trim()
  if (group.to === 'authors') authors.push(name)
  else if (group.to === 'colours') colours.push(entry.colour && hex(entry.colour))
  else if (entry.number === undefined) return
  else if (group.to === 'fonts') fonts.set(entry.number, { name, page: entry.page })
  else
    styles.set(entry.number, {
      level: entry.level ?? headingLevel(name),
      look: group.look,
      parent: entry.parent,
    })
}

const DEEPEST = 10

/** What a style says of letters, over what its ancestors say. */
export function lookOfStyle({ styles }: Reading, number: number | undefined): RunProps {
  const looks: RunProps[] = []
  // Ancestors go in front, so that the style itself is assigned last and wins. The limit ends a
  // chain in which a style is its own ancestor.
  for (let next = number; next !== undefined && looks.length < DEEPEST; next = styles.get(next)?.parent)
    looks.unshift(styles.get(next)?.look ?? {})
  return Object.assign({}, ...looks)
}

/**
 * 5, 99, 193 gives #0563c1; the padding keeps the zero of a small part.
 */
const hex = (colour: readonly number[]): string =>
  `#${colour.map(part => (part & 255).toString(16).padStart(2, '0')).join('')}`

const headingLevel = (name: string): number =>
  Number(name.match(/heading\s*(\d)/i)?.[1] ?? name.match(/^заголовок\s*(\d)/i)?.[1] ?? 0)
