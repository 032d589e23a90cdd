// Shows the state of the selection in the ribbon and the counts in the status bar. Controls are found by their
// ids and data attributes, wherever the ribbon puts them; a control that isn't there is passed over.
import { _t } from '../../shell/texts/translate'
import { $, $$ } from '../../shell/ui/dom'
import { currentPage } from '../layout/page-view'
import type { Editor } from './editor'
import { currentSizePt } from './font-size'
import { setSelectValue } from './format-boxes'
import { anchorEl, blockOf } from './primitives'
import { countWords, wordCount } from './words'

export function startStates(editor: Editor): void {
  editor.on('states', () => {
    for (const control of $$('[data-state]'))
      control.classList.toggle('on', isOn(control.dataset.state ?? ''))
    showFormat(editor)
    showCounts(editor)
  })
}

function isOn(command: string): boolean {
  try {
    return document.queryCommandState(command)
  } catch {
    // Some browsers throw for a command they don't know; the button then shows as off.
    return false
  }
}

function showFormat(editor: Editor): void {
  const element = anchorEl(editor)
  if (!element) return
  const family = getComputedStyle(element).fontFamily.split(',')[0] ?? ''
  setSelectValue('fontFamily', family.replace(/["']/g, '').trim())
  setSelectValue('fontSize', `${currentSizePt(editor)}`)

  const block = blockOf(editor, element)
  const style = blockStyle(block)
  for (const item of $$('.style-item')) item.classList.toggle('on', item.dataset.tag === style)
  if (!block) return
  const { marginTop, marginBottom } = getComputedStyle(block)
  setSelectValue('spBefore', `${Math.round(Number.parseFloat(marginTop) * 0.75)}`)
  setSelectValue('spAfter', `${Math.round(Number.parseFloat(marginBottom) * 0.75)}`)
}

/** The paragraph style that a block shows in the gallery. */
function blockStyle(block: Element | null): string {
  if (block?.classList.contains('title')) return 'title'
  const tag = block?.localName ?? 'p'
  return tag === 'div' || tag === 'li' ? 'p' : tag
}

function showCounts(editor: Editor): void {
  const n = wordCount(editor).words
  const selection = getSelection()
  const selected = selection && !selection.isCollapsed && editor.root.contains(selection.anchorNode)
  const a = selected && countWords(selection.toString())
  showText('stWords', a ? _t('{a} / {n} soʻz', { a, n }) : _t('{n} soʻz', { n }))
  showText('stPage', _t('{cur}-sahifa, jami {n}', { cur: currentPage(editor), n: editor.pageStarts.length }))
}

/**
 * Writes a text of the frame where it differs. Any text written lays the frame out again, and after that some
 * browsers read the whole document anew for the keyboard, so it mustn't happen at each key.
 */
export function showText(id: string, text: string): void {
  const element = $(`#${id}`)
  if (element && element.textContent !== text) element.textContent = text
}
