// What a file says of letters beyond what the page shows of them. Runs of text name it, or the whole paragraph where all
// of them agree.
import { kid } from '../../../../office/xml'
import { nameOfWords, signOfWords } from '../../own-words'
import { value } from '../parts/properties'
import type { Docx } from '../story'

/** Links, notes and comments have these styles on the page by themselves. */
const USUAL =
  /^(default paragraph font|(followed)?hyperlink|page number|(foot|end)note reference|annotation reference)$/

/** The name of what is said of a run with this content. */
export function wordsOfRun({ styles }: Docx, run: Element, content: ParentNode): string | undefined {
  const words = kid(run, 'w:rPr')
  if (!words || content.querySelector('.fn-ref, .en-ref')) return undefined
  const style = styles.chain(value(words, 'w:rStyle')).at(-1)
  return style && !USUAL.test(style.name) ? nameOfWords(words) : signOfWords(words)
}

/** A paragraph whose whole text is said to look alike says so itself. */
export function liftLetters(block: HTMLElement): void {
  const runs = [...block.querySelectorAll<HTMLElement>('[data-letters]')]
  const letters = runs[0]?.dataset['letters']
  const length = runs.reduce((sum, { textContent }) => sum + textContent.length, 0)
  // What somebody else did to letters isn't said of those that come beside them.
  if (!letters || letters.includes('-') || length < (block.textContent?.length ?? 0)) return
  if (runs.some(run => run.dataset['letters'] !== letters)) return
  block.dataset['letters'] = letters
  for (const run of runs) {
    run.removeAttribute('data-letters')
    if (!run.getAttribute('style') && run.attributes.length < 2) run.replaceWith(...run.childNodes)
  }
  // Some were parted only by what the paragraph says now.
  for (const span of block.querySelectorAll('span')) {
    const { previousSibling: before } = span
    if (!isSameSpan(before, span)) continue
    before.append(...span.childNodes)
    span.remove()
  }
}

/** Programs divide text into many runs of one look. */
export const isSameSpan = (last: ChildNode | null, next: HTMLElement): last is HTMLElement =>
  last instanceof HTMLSpanElement &&
  next instanceof HTMLSpanElement &&
  !last.className &&
  last.lang === next.lang &&
  last.dataset['letters'] === next.dataset['letters'] &&
  last.getAttribute('style') === next.getAttribute('style')
