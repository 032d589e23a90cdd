// Who changed a look, and what was there before, goes back with the words beside it. It holds properties of its own, which
// would be taken for those of the text: until all is written, something else stands for it.
import { kid, kids } from '../../../../office/xml'
import { xmlOf } from '../../markup'
import { isApart } from '../../own-words'
import { joinWords, type Words, wordsSaid } from './join-words'
import { inOrder } from './tidy'

export interface FormerLooks {
  /** Leaves of one only what stands for it. */
  keep(look: Element): void
  /**
   * Words of a set that were joined, with the former look that is right beside them. What the user changed was nobody else's
   * doing: the record takes it over, and is gone where it tells of nothing more.
   */
  beside(set: string, own: Words, joined: Words, said: string, gone: readonly string[]): Words
  /** Puts them into a text that is written. */
  whole(xml: string, newId: () => number): string
}

interface Look {
  /** The beginning of the element, which says who changed what when. */
  readonly open: string
  readonly name: string
  readonly words: Words
}

const STAND_IN = /<w:\w+Change w:id="former(\d+)"\/>/g

/** They aren't recorded with a set. */
const OTHERS = /^w:(lang|rPr|\w+Change)$/

export function formerLooks(): FormerLooks {
  const looks: Look[] = []
  const add = (look: Look) => looks.push(look) - 1

  return {
    keep(look) {
      const { nodeName: name } = look
      const set = kid(look, name.replace(/Change$/, ''))
      const words = new Map(kids(set).map(word => [word.nodeName, xmlOf(word)]))
      look.replaceChildren()
      const open = xmlOf(look).replace(/\s*\/>$/, '>')
      for (const attribute of [...look.attributes]) look.removeAttributeNode(attribute)
      look.setAttributeNS(look.namespaceURI, 'w:id', `former${add({ name, open, words })}`)
    },

    beside(set, own, joined, said, gone) {
      const name = `w:${set}Change`
      const [, place] = /former(\d+)/.exec(joined.get(name) ?? '') ?? []
      const look = looks[Number(place)]
      const changed = [...new Set([...own.keys(), ...joined.keys()])].filter(
        word => !OTHERS.test(word) && !isApart(word) && own.get(word) !== joined.get(word),
      )
      if (!look || changed.length === 0) return joined
      const now = wordsSaid(said).flatMap(([word, xml]) => (changed.includes(word) ? xml : []))
      const words = joinWords(
        set,
        look.words,
        now.join(''),
        gone.filter(word => changed.includes(word)),
      )
      const isOther = (word: string) => !OTHERS.test(word) && words.get(word) !== joined.get(word)
      const all = new Map(joined)
      if ([...words.keys(), ...joined.keys()].some(isOther))
        all.set(name, `<${name} w:id="former${add({ ...look, words })}"/>`)
      else all.delete(name)
      return all
    },

    whole: (xml, newId) =>
      looks.length === 0
        ? xml
        : xml.replace(STAND_IN, (_, place) => {
            const look = looks[Number(place)]
            if (!look) return ''
            const { name, open, words } = look
            const set = name.replace(/^w:|Change$/g, '')
            return `${open.replace(/ w:id="[^"]*"/, ` w:id="${newId()}"`)}<w:${set}>${inOrder(set, words)}</w:${set}></${name}>`
          }),
  }
}
