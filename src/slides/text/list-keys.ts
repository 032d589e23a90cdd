// The ways out of a list: Backspace before an item, and Enter in an empty one, lead a level up and at last out of it.
import { changeLevel, type LevelLooks } from '../../deck/text/levels'
import type { TextSurface } from '../../richtext/surface/text-surface'
import { changeBlock } from './change-block'
import { endList } from './format/list-commands'

export function startListKeys(surface: TextSurface, looks: () => LevelLooks): void {
  // The keyboards of phones report no keys, only what they do.
  surface.onInput('lists', ({ inputType }, selected) => {
    const item = selected.collapsed && itemAt(surface, selected.startContainer)
    if (!item) return false
    const leaves =
      inputType === 'insertParagraph'
        ? !item.textContent
        : inputType === 'deleteContentBackward' && isAtStart(item, selected)
    if (!leaves) return false
    surface.checkpoint()
    changeBlock(item, paragraph => {
      if (paragraph.lvl) changeLevel(paragraph, -1, looks())
      else endList(paragraph)
    })
    surface.changed()
    return true
  })
}

function itemAt({ root }: TextSurface, node: Node): HTMLElement | null {
  const item = (node instanceof Element ? node : node.parentElement)?.closest<HTMLElement>('p[data-list]')
  return item && root.contains(item) ? item : null
}

function isAtStart(item: Element, caret: Range): boolean {
  const before = document.createRange()
  before.setStart(item, 0)
  before.setEnd(caret.startContainer, caret.startOffset)
  return !before.toString() && !before.cloneContents().querySelector('br,.fld')
}
