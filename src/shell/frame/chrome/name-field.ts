// The name field of the title bar is as wide as its text. It is measured on a canvas, which costs no layout.
import { $ } from '../../base/dom'
import { whenNeeded } from '../../base/when-needed'

const NARROWEST = 90
const WIDEST = 640
const PADDING = 22

export function startNameField(): void {
  const field = $<HTMLInputElement>('.titlebar #docName')
  if (!field) return
  const canvas = whenNeeded(() => document.createElement('canvas').getContext('2d'))
  let measured = ''
  const measure = () => {
    measured = field.value
    const context = canvas()
    if (!context) return
    const { fontWeight, fontSize, fontFamily } = getComputedStyle(field)
    context.font = `${fontWeight} ${fontSize} ${fontFamily}`
    const width = context.measureText(field.value || ' ').width + PADDING
    field.style.width = `${Math.round(Math.min(WIDEST, Math.max(NARROWEST, width)))}px`
  }
  for (const event of ['input', 'change', 'blur']) field.addEventListener(event, measure)
  // Screens set the name from code when a file loads, next to a change of the status.
  const status = $('#saveStatus')
  const measureNew = () => {
    // The status changes with every entry, and to ask for the font then would lay out the page once more.
    if (field.value !== measured) measure()
  }
  if (status)
    new MutationObserver(measureNew).observe(status, { childList: true, characterData: true, subtree: true })
  // With the first picture of the page, whose styles are known then. Fonts may arrive late.
  requestAnimationFrame(measure)
  for (const delay of [600, 2000]) setTimeout(measure, delay)
}
