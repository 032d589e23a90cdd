// Properties of OpenDocument styles in the words of Word files. A rule makes one element of what a look says; laid beside
// the look under it, only what differs is written.
import type { Properties } from '../../../office/open-document/styles'

export interface Rule {
  /** The element; undefined where nothing is said. */
  readonly say: (properties: Properties) => string | undefined
  /** What a Word file takes where nothing is said. */
  readonly usual: string
}

const known = new WeakMap<readonly Rule[], WeakMap<Properties, WeakMap<Properties, string>>>()

/** What a look has other than the one under it. Thousands of paragraphs have the same two. */
export function beside(rules: readonly Rule[], own: Properties, under: Properties): string {
  if (own === under) return ''
  const byOwn = known.get(rules) ?? new WeakMap<Properties, WeakMap<Properties, string>>()
  const byUnder = byOwn.get(own) ?? new WeakMap<Properties, string>()
  const before = byUnder.get(under)
  if (before !== undefined) return before
  const xml = rules
    .map(({ say, usual }) => {
      const said = say(own) ?? usual
      return said === (say(under) ?? usual) ? '' : said
    })
    .join('')
  known.set(rules, byOwn.set(own, byUnder.set(under, xml)))
  return xml
}

const changed = new WeakMap<Properties, Map<string, Properties>>()

/** A look with changes: one record for the same ones, so that what is said of it is known. */
export function withChanges(look: Properties, changes: Properties): Properties {
  const key = Object.entries(changes).join(';')
  if (!key) return look
  const others = changed.get(look) ?? new Map<string, Properties>()
  const found = others.get(key) ?? { ...look, ...changes }
  changed.set(look, others.set(key, found))
  return found
}

/** What it says itself. */
export const saidIn = (rules: readonly Rule[], own: Properties): string =>
  rules.map(({ say }) => say(own) ?? '').join('')

export const element = (name: string, value: string | number): string => `<w:${name} w:val="${value}"/>`

/** An element that is on or off. */
export const onOff = (
  name: string,
  property: string,
  isOn: (value: string) => boolean = value => value === 'true',
): Rule => ({
  usual: element(name, 0),
  say: ({ [property]: value }) =>
    value === undefined ? undefined : isOn(value) ? `<w:${name}/>` : element(name, 0),
})

export const twips = (points: number): number => Math.round(points * 20)
