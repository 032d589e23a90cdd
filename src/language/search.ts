// Finds texts by words as people type them: in any order, in either script, with any apostrophe or none, and with other
// endings than the text has.
import { analyze } from './morphology/analyse'
import { APOSTROPHES, cyrToLat, IG, IO, toInternal } from './morphology/letters'

const signs = new RegExp(`[${APOSTROPHES}]`, 'g')

const folded = (text: string): string =>
  text.toLowerCase().replace(signs, '').replaceAll('ё', 'е').replaceAll(IO, 'o').replaceAll(IG, 'g')

/** A shorter beginning says too little. */
const SHORTEST = 4

/** What the words of a text may begin with to be the same word: its stems. Before an ending q and k become soft. */
function beginningsOf(word: string): string[] {
  const stems = new Set<string>()
  analyze(toInternal(word), (stem, kind) => {
    if (kind !== 'V' && stem.length >= SHORTEST) stems.add(folded(stem))
    return false
  })
  return [...stems].flatMap(stem => [stem, stem.replace(/[qk]$/, 'g')])
}

/** Tells whether a text has all words of the query. */
export function finder(query: string): (text: string) => boolean {
  const words = query.split(/\s+/).filter(Boolean)
  const wanted = words.map(word => ({
    parts: [folded(word), folded(cyrToLat(word))],
    beginnings: beginningsOf(word).map(beginning => ` ${beginning}`),
  }))
  return text => {
    const texts = [text, cyrToLat(text)].map(one => ` ${folded(one).replace(/[^\p{L}\p{N}.]+/gu, ' ')}`)
    const holds = (part: string) => texts.some(one => one.includes(part))
    return wanted.every(({ parts, beginnings }) => parts.some(holds) || beginnings.some(holds))
  }
}
