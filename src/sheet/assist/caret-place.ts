// Where a box belongs that speaks of the caret: under the field, or over it where there is no room below.

const EDGE = 4
let context: CanvasRenderingContext2D | null = null

/** How far the caret stands from the left edge of a field's text. */
function caretOffset(field: HTMLTextAreaElement | HTMLInputElement): number {
  context ??= document.createElement('canvas').getContext('2d')
  if (!context) return 0
  const { fontSize, fontFamily } = getComputedStyle(field)
  context.font = `${fontSize} ${fontFamily}`
  const line =
    field.value
      .slice(0, field.selectionStart ?? 0)
      .split('\n')
      .at(-1) ?? ''
  return context.measureText(line).width - field.scrollLeft
}

/** Above `bottom`: what stands lower stays free. */
export function placeAtCaret(
  box: HTMLElement,
  field: HTMLTextAreaElement | HTMLInputElement,
  bottom = innerHeight,
): void {
  const at = field.getBoundingClientRect()
  const inBar = field.id === 'fxInput'
  const left = inBar ? Math.min(at.left + 8 + caretOffset(field), at.right - 200) : at.left + 4
  const below = at.bottom + 2
  const fits = below + box.offsetHeight <= bottom - EDGE
  const top = fits ? below : Math.max(EDGE, at.top - box.offsetHeight - 2)
  const right = Math.max(EDGE, innerWidth - box.offsetWidth - EDGE)
  box.style.left = `${Math.max(EDGE, Math.min(left, right))}px`
  box.style.top = `${top}px`
}
