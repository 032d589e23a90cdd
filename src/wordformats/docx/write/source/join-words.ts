// Properties as markup, by their names: what the page says now takes the place of what the source says.
import { placeIn } from './tidy'

export type Words = ReadonlyMap<string, string>

/** What the writer says: elements next to each other. */
const PROPERTY = /<(w:\w+)\b[^>]*?(?:\/>|(?<!\/)>.*?<\/\1>)/gs

export const wordsSaid = (said: string): (readonly [name: string, xml: string])[] =>
  [...said.matchAll(PROPERTY)].map(([xml, name = '']) => [name, xml])

/** The words of a set with those `said` now in place of the same before, and without some that are `gone`. */
export function joinWords(set: string, own: Words, said: string, gone: readonly string[]): Words {
  const all = new Map(own)
  for (const name of gone) all.delete(name)
  for (const [name, xml] of wordsSaid(said)) {
    const before = all.get(name)
    if (before && SIDES.has(name)) all.set(name, joinSides(name, before, xml))
    else all.set(name, before && set === 'pPr' && PARTED.has(name) ? joinAttributes(before, xml) : xml)
  }
  return all
}

/** Lines, of which each may have changed alone. */
const SIDES = new Set(['w:pBdr', 'w:tcBorders'])

/** Other programs name the sides of cells by the direction of their text. */
const BY_TEXT = new Map([
  ['w:left', 'w:start'],
  ['w:right', 'w:end'],
])

function joinSides(name: string, before: string, now: string): string {
  const sides = (xml: string) => wordsSaid(xml.slice(name.length + 2))
  const joined = new Map(sides(before))
  for (const [own, side] of sides(now)) {
    joined.delete(BY_TEXT.get(own) ?? '')
    joined.set(own, side)
  }
  const all = [...joined].sort(
    ([one], [other]) => placeIn(name.slice(2), one) - placeIn(name.slice(2), other),
  )
  return `<${name}>${all.map(([, side]) => side).join('')}</${name}>`
}

/** Properties that say several things, each of which may have changed alone. */
const PARTED = new Set(['w:spacing', 'w:ind'])

/** Attributes that say the same thing in several ways. */
const SAME = [
  /^w:(before|beforeLines|beforeAutospacing)$/,
  /^w:(after|afterLines|afterAutospacing)$/,
  /^w:(line|lineRule)$/,
  /^w:(left|start)(Chars)?$/,
  /^w:(right|end)(Chars)?$/,
  /^w:(firstLine|hanging)(Chars)?$/,
]

function joinAttributes(before: string, now: string): string {
  const read = (xml: string) =>
    [...xml.matchAll(/ ([\w:]+)="([^"]*)"/g)].map(([said, name = '']) => [name, said] as const)
  const said = read(now)
  const told = SAME.filter(group => said.some(([name]) => group.test(name)))
  const stays = read(before).filter(([name]) => !told.some(group => group.test(name)))
  return `${now.slice(0, now.search(/[\s/]/))}${[...stays, ...said].map(([, xml]) => xml).join('')}/>`
}
