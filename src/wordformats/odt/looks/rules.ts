// Properties of OpenDocument styles in the words of Word files. A rule makes one element of what a look says; laid beside
// the look under it, only what differs is written.
import type { Properties } from '../../../office/open-document/styles'

export interface Rule {
  /** The element; undefined where nothing is said. */
  readonly say: (properties: Properties) => string | undefined
  /** What a Word file takes where nothing is said. */
  readonly usual: string
}

/** What a look has other than the one under it. */
export const beside = (rules: readonly Rule[], own: Properties, under: Properties): string =>
  own === under
    ? ''
    : rules
        .map(({ say, usual }) => {
          const said = say(own) ?? usual
          return said === (say(under) ?? usual) ? '' : said
        })
        .join('')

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
