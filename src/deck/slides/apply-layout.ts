// Another layout for a slide that has texts already: they move to the places of their roles.
import type { TextElement } from '../elements'
import { syncConn } from '../elements/connectors'
import { removeEls } from '../elements/stacking'
import { makeText, placeBox } from '../new-slide'
import { dims } from '../size'
import { parasText } from '../text/paragraphs'
import { roleStyle } from '../text/role-style'
import { type LayoutPlace, layoutOf } from '../themes/layouts'
import { themeOf } from '../themes/theme-of'
import type { DeckTheme } from '../themes/types'
import type { Deck, Slide } from '../types'

/** Without effect for a key that names no layout. */
export function applyLayout(deck: Deck, slide: Slide, key: string): void {
  const layout = layoutOf(key)
  if (!layout) return
  const [width] = dims(deck)
  const before = layoutOf(slide.layout)?.ph ?? []
  const pool = slide.els.filter((el): el is TextElement => el.type === 'text' && Boolean(el.role))
  const used = new Set<TextElement>()

  for (const place of layout.ph) {
    const rest = pool.filter(el => !used.has(el))
    // Subtitles and texts stand in for each other, a title only takes a title.
    const found =
      rest.find(el => el.role === place.role) ??
      (place.role === 'title' ? undefined : rest.find(el => el.role !== 'title'))
    if (!found) {
      slide.els.push(makeText(place, width))
      continue
    }
    used.add(found)
    follow(
      found,
      before.find(({ role }) => role === found.role),
      place,
    )
    Object.assign(found, placeBox(place, width), { role: place.role, va: place.va ?? 't', fs: place.fs })
  }

  const left = pool.filter(el => !used.has(el))
  const empty = left.filter(el => !parasText(el.paras).trim())
  for (const el of left) leavePlace(el, themeOf(deck))
  removeEls(slide, new Set(empty.map(el => el.id)))
  syncConn(slide, new Set([...used].map(el => el.id)))
  slide.layout = layout.key
}

/** A text without a place is as large as before. One from a file keeps all of its look, for its shape there does so, too. */
function leavePlace(el: TextElement, theme: DeckTheme): void {
  const { size, color, font } = roleStyle(el, theme)
  delete el.role
  const usual = roleStyle(el, theme)
  if (size !== usual.size) el.fs = size
  if (!el.origin) return
  if (color !== usual.color) el.color = color
  if (font !== usual.font) el.font = font
}

/** Paragraphs that look as their old place had it look as the new one has it; the rest was chosen by hand. */
function follow({ paras }: TextElement, from: LayoutPlace | undefined, to: LayoutPlace): void {
  for (const paragraph of paras) {
    if (paragraph.align === from?.align) paragraph.align = to.align
    if (paragraph.list === from?.list) paragraph.list = to.list
    if (paragraph.sa === from?.sa) paragraph.sa = to.sa
    for (const field of ['align', 'list', 'sa'] as const)
      if (paragraph[field] === undefined) delete paragraph[field]
  }
}
