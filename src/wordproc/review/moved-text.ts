// Text that was moved is deleted in one place and inserted in the other. Who decides one half decides the other as well:
// else the text would stand in both places, or in none.
import { $$ } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import { CHANGES } from './changes'

/** All that is decided together with a change, in the order of the text. */
export function withOtherHalf({ root }: Pick<Editor, 'root'>, change: HTMLElement): HTMLElement[] {
  const { move } = change.dataset
  if (!move) return [change]
  const all = $$(CHANGES, root).filter(({ dataset }) => nameIn(dataset.move) === nameIn(move))
  const kinds = ['ins', 'del'].map(kind => all.filter(({ localName }) => localName === kind))
  // Some files call several moves by one name: then those that say the same belong together.
  const alike = all.filter(({ dataset }) => dataset.move === move)
  const isPair = alike.some(({ localName }) => localName !== change.localName)
  return isPair && !kinds.every(isOnePiece) ? alike : all
}

const nameIn = (move = ''): string => move.replace(/:.*/, '')

/** Nothing else stands between the parts of a text. */
function isOnePiece(parts: readonly HTMLElement[]): boolean {
  const between = document.createRange()
  return parts.every((part, index) => {
    const next = parts[index + 1]
    if (!next) return true
    between.setStartAfter(part)
    between.setEndBefore(next)
    return !between.toString().trim()
  })
}
