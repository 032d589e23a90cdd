// Looks chosen at a bare caret are written by the browser when the next letter comes. It knows only seven sizes, and only
// moves letters that are to be raised; right after the letter its words become those of the document.
import { $$, h } from '../../shell/base/dom'
import type { TextSurface } from '../surface/text-surface'

const SIZED = 'font[size="7"],span[style*="xxx-large"]'
const RAISED = 'span[style*="vertical-align: su"]'

/** From so many px on the browser takes a text for its largest. */
const LARGEST = 40

/** The size that stands for the browser's largest one, in points. */
const sizes = new WeakMap<TextSurface, number | undefined>()

/** Sees to what is typed from now on. */
export function spellTyped(surface: TextSurface, points = sizes.get(surface)): void {
  if (!sizes.has(surface))
    surface.root.addEventListener('input', () => spellAtCaret(surface), {
      capture: true,
      signal: surface.signal,
    })
  sizes.set(surface, points)
}

/** Font and size that were chosen at a bare caret; only there the browser has others than the text. */
export function chosenAtCaret(surface: TextSurface): { font?: string; points?: number } {
  const selection = getSelection()
  const home = selection?.anchorNode
  if (!selection?.isCollapsed || !home || !surface.root.contains(home)) return {}
  const { fontSize } = getComputedStyle(home instanceof Element ? home : (home.parentElement ?? surface.root))
  const isSized = document.queryCommandValue('fontSize') === '7' && Number.parseFloat(fontSize) < LARGEST
  return {
    font: document.queryCommandValue('fontName') || undefined,
    points: isSized ? sizes.get(surface) : undefined,
  }
}

function spellAtCaret(surface: TextSurface): void {
  const selection = getSelection()
  const place = selection?.focusNode
  const line = (place instanceof Element ? place : place?.parentElement)?.closest<HTMLElement>('p,li,td,div')
  const marks = line ? $$(`${SIZED},${RAISED}`, line) : []
  if (!selection || !place || marks.length === 0) return
  const offset = selection.focusOffset
  const points = sizes.get(surface)
  for (const mark of marks) {
    const raised = /^su(b|per)$/.exec(mark.style.verticalAlign)
    const span = h('span', { style: mark.getAttribute('style') }, [...mark.childNodes])
    span.style.verticalAlign = ''
    if (mark.matches(SIZED)) span.style.fontSize = points ? `${points}pt` : ''
    span.style.fontFamily ||= mark.getAttribute('face') ?? ''
    span.style.color ||= mark.getAttribute('color') ?? ''
    const content = span.getAttribute('style') ? [span] : [...span.childNodes]
    if (raised) mark.replaceWith(h(raised[0] === 'sub' ? 'sub' : 'sup', null, content))
    else mark.replaceWith(...content)
  }
  selection.collapse(place, offset)
}
