// Which tracked changes are still the moves of their source, and the marks around them.
import { attr } from '../../../../office/xml'
import { xmlOf } from '../../markup'
import { nameOfMove, signOfMoved } from '../../moves'

export interface Moves {
  /** Whether a change is one half of a move. */
  has(change: HTMLElement): boolean
  /** A mark around one; empty where it is none any more. */
  markXml(mark: Element): string
}

const nameIn = ({ dataset }: HTMLElement): string => dataset['move']?.split(':')[0] ?? ''
const isUntouched = (half: HTMLElement): boolean => half.dataset['move']?.split(':')[1] === signOfMoved(half)
const idOf = (mark: Element): string => `${mark.localName.replace(/(Start|End)$/, '')} ${attr(mark, 'w:id')}`

/** `marks` are those that stand on the page, in their order. */
export function movesOn(page: Element, marks: readonly Element[], newId: () => number): Moves {
  const halves = [...page.querySelectorAll<HTMLElement>('[data-move]')]
  const names = new Map<string, string>()
  const found = new Map<string, string[]>()
  for (const mark of marks) {
    if (mark.localName.endsWith('Start')) names.set(idOf(mark), nameOfMove(mark))
    const name = names.get(idOf(mark)) ?? ''
    found.set(name, [...(found.get(name) ?? []), mark.localName])
  }
  const whole = new Set(halves.map(nameIn))
  for (const name of whole) {
    const own = halves.filter(half => nameIn(half) === name)
    const isPair = ['INS', 'DEL'].every(kind => own.some(({ tagName }) => tagName === kind))
    const around = found.get(name) ?? []
    const isMarked = around.length === 0 || (around.length === 4 && new Set(around).size === 4)
    if (!isPair || !isMarked || !own.every(isUntouched)) whole.delete(name)
  }
  const ids = new Map<string, number>()
  const now = new Date().toISOString().replace(/\.\d+/, '')
  return {
    has: change => whole.has(nameIn(change)),
    markXml(mark) {
      if (!whole.has(names.get(idOf(mark)) ?? '')) return ''
      const id = ids.get(idOf(mark)) ?? newId()
      ids.set(idOf(mark), id)
      const copy = mark.cloneNode(false) as Element
      copy.setAttribute('w:id', `${id}`)
      // Some programs leave it out, which others take for damage.
      const { d = now } = halves.find(half => nameIn(half) === names.get(idOf(mark)))?.dataset ?? {}
      if (mark.localName.endsWith('Start') && !attr(mark, 'w:date'))
        copy.setAttributeNS(mark.namespaceURI, 'w:date', d)
      return xmlOf(copy)
    },
  }
}
