// A paragraph that was put between others as an element. Whoever watches the text sees it like one that was typed.
import type { TextSurface } from '../surface/text-surface'

export function tellNewLine({ edits }: TextSurface, line: Element): void {
  const range = document.createRange()
  range.selectNode(line)
  edits.insert(range)
}
