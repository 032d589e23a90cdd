// What no mark in the text can show while changes are recorded: it changes as it would otherwise, and that is said.
import type { Unmarkable } from '../../richtext/surface/edits'
import { $$ } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { toastAlso } from '../../shell/ui/toast'
import type { Editor } from '../editing/editor'
import { isInserted } from './changes'

/** Written by the editor itself, or beside the text. */
const BESIDE = '.toc,.cmt-store'

export function sayUnmarked(what: Unmarkable, blocks: readonly Element[] = []): void {
  if (blocks.length > 0 && blocks.every(isInserted)) return
  const texts: Readonly<Record<Unmarkable, string>> = {
    list: _t('Roʻyxatdagi bu oʻzgarish tuzatish sifatida belgilanmaydi'),
    table: _t('Jadvaldagi bu oʻzgarish tuzatish sifatida belgilanmaydi'),
    break: _t('Sahifa uzilishi va chiziqlar tuzatish sifatida belgilanmaydi'),
    beside: _t('Mundarija, sharh va kolontituldagi oʻzgarishlar tuzatish sifatida belgilanmaydi'),
  }
  toastAlso(texts[what])
}

export const isBesideText = ({ commonAncestorContainer: common }: Range): boolean =>
  (common instanceof Element ? common : common.parentElement)?.closest(BESIDE) != null

/** Tells of breaks and contents in a range that came in, or is to go and keeps them. Answers the contents. */
export function sayUnmarkedIn(range: Range): HTMLElement[] {
  const { commonAncestorContainer: common } = range
  if (!(common instanceof Element)) return []
  const held = (selector: string) => $$(selector, common).filter(one => range.intersectsNode(one))
  if (held('hr,.page-break').length > 0) sayUnmarked('break')
  const contents = held('.toc')
  if (contents.length > 0) sayUnmarked('beside')
  return contents
}

/** Contents that come in take the place of those that are there: both would stay, whatever is decided. */
export function settleUnmarked({ root }: Editor, range: Range): void {
  const contents = sayUnmarkedIn(range)
  const old = $$('.toc', root).find(one => !contents.includes(one))
  for (const [index, block] of contents.entries())
    if (old && index === 0) old.replaceWith(block)
    else if (old) block.remove()
}
