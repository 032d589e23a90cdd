// Tabs that lead to their stops, and texts that shrink until they fit their boxes. This measures, so the drawing has to
// be on the page.

const STEP = 0.93
/** Smaller than this nobody could read it, so it sticks out instead. Files may say less. */
const LEAST = STEP ** 14

/** Letters may come after their text was measured in others. */
export function startFitting(): void {
  document.fonts.addEventListener('loadingdone', () => fitTexts(document))
}

export function fitTexts(root: ParentNode): void {
  const tabbed = new Set(Array.from(root.querySelectorAll('.tab'), tab => tab.closest('p')))
  for (const paragraph of tabbed) if (paragraph) placeTabs(paragraph)
  for (const region of root.querySelectorAll<HTMLElement>('.txt[data-fit]')) shrink(region)
}

/** Where no stops are set, tabs lead from inch to inch. */
const INCH = 96

/**
 * Stops are counted from the edge of the text, whatever the paragraph is moved in by. A tab leads to the next multiple of its own
 * size, counted from the paragraph: a size that is its stop takes it there.
 */
function placeTabs(paragraph: HTMLElement): void {
  const { marginLeft, paddingLeft } = getComputedStyle(paragraph)
  const margin = Number.parseFloat(marginLeft) || 0
  const edge = margin + (Number.parseFloat(paddingLeft) || 0)
  // Where the other lines begin, there is a stop for the first one.
  const stops = [...(paragraph.dataset.tabs?.split(',').map(Number) ?? []), edge]
  const tabs = paragraph.querySelectorAll<HTMLElement>('.tab')
  // In the middle of a line it hangs on their widths where each of them begins: they are measured alike every time.
  for (const { style } of tabs) Object.assign(style, { tabSize: '', paddingLeft: '' })
  for (const tab of tabs) {
    const from = margin + tab.offsetLeft + 1
    const next = Math.min(...stops.filter(place => place > from))
    const stop = next < Infinity ? next : (Math.floor(from / INCH) + 1) * INCH
    // Before that edge no size leads anywhere: there a tab is as wide as it has to be.
    const isBefore = stop <= edge
    tab.style.tabSize = isBefore ? '0' : `${stop - edge}px`
    tab.style.paddingLeft = isBefore ? `${stop - from + 1}px` : ''
  }
}

function shrink(region: HTMLElement): void {
  const { style } = region
  Object.assign(style, { transform: '', width: '', height: '' })
  const upright = !region.matches('.up, .down')
  const [width, height] = [region.offsetWidth, region.offsetHeight]
  const room = upright ? height : width
  if (!room) return
  // Lines that run upwards are drawn downwards and turned.
  const turn = region.matches('.up, .over') ? ' translate(100%, 100%) rotate(180deg)' : ''
  const scaleTo = (scale: number) =>
    // As wide as before when it is scaled, so that longer lines fit.
    Object.assign(style, {
      transform: `scale(${scale})${turn}`,
      width: `${width / scale}px`,
      height: `${height / scale}px`,
    })
  // Empty lines at the end may stick out: other programs don't shrink a text for them.
  const last = [...region.children].findLast(paragraph => paragraph.textContent)
  let scale = Number(region.dataset.fit) || 1
  if (scale < 1) scaleTo(scale)
  while (scale > LEAST && textExtent(region, upright, last) * scale > room + 1) {
    scale = Math.max(LEAST, scale * STEP)
    scaleTo(scale)
  }
}

/** From the first paragraph to the last, with the space around them. */
export function textExtent(region: HTMLElement, upright = true, last = region.lastElementChild): number {
  const first = region.firstElementChild
  if (!(first instanceof HTMLElement) || !(last instanceof HTMLElement)) return 0
  const look = getComputedStyle(region)
  const number = (length: string) => Number.parseFloat(length) || 0
  return upright
    ? last.offsetTop +
        last.offsetHeight -
        first.offsetTop +
        number(look.paddingTop) +
        number(look.paddingBottom)
    : first.offsetLeft +
        first.offsetWidth -
        last.offsetLeft +
        number(look.paddingLeft) +
        number(look.paddingRight)
}
