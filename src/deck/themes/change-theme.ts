// Another theme for a deck. New shapes and lines get their colours from the theme; those that still have them get them
// from the next one too, else a diagram would vanish on a dark ground.
import type { Gradient, SlideElement } from '../elements'
import { cloneEls } from '../elements/copies'
import { modelSlide } from '../slides/slide-like'
import type { Deck, Slide } from '../types'
import { giveLostColors, takeLostColors } from './lost-colors'
import { themeOf } from './theme-of'
import type { DeckTheme, ThemeColors } from './types'

/** What new shapes are filled and outlined with stands first. */
const FILLS = ['accent', 'accent2', 'text', 'title', 'muted'] as const
const STROKES = ['text', 'accent', 'accent2', 'title', 'muted'] as const

/** A built-in theme by its key, or one of the deck's own. */
export function changeTheme(deck: Deck, theme: string | DeckTheme): void {
  const { colors: before, bg } = themeOf(deck)
  for (const slide of deck.slides) uncoverCharts(slide, slide.bg ?? bg)
  if (typeof theme === 'string') {
    deck.theme = theme
    for (const slide of deck.slides)
      if (theme === 'custom') takeBack(slide)
      else putAside(slide, themeOf(deck))
  } else Object.assign(deck, { theme: 'custom', customTheme: theme })
  const { colors } = themeOf(deck)
  for (const { els } of [...deck.slides, ...(deck.master ? [deck.master] : [])])
    for (const el of els) recolour(el, before, colors)
}

/** What a file's layouts draw belongs to its theme, which the user may want again, and so do the grounds of its slides. */
function putAside(slide: Slide, theme: DeckTheme): void {
  const { els, bg, bgImg, bgDeco, bgFile, aside, origin } = slide
  const isFiles = bgDeco || bgImg || (bgFile && bg)
  if (aside || !(isFiles || origin || els.some(el => el.deco))) return
  slide.aside = {
    els: els.filter(el => el.deco),
    ...(isFiles ? { bg, ...(bgImg && { bgImg }) } : { bg: null }),
  }
  slide.els = els.filter(el => !el.deco)
  if (isFiles) {
    slide.bg = null
    delete slide.bgImg
  }
  const ground = slide.bg ?? theme.bg
  slide.aside.colors = takeLostColors(slide.els, typeof ground === 'string' ? ground : ground.c1)
}

/** A slide that comes from another deck behind `cur` looks like the new ones of this deck, whatever its own file drew. */
export function settleSlide(deck: Deck, slide: Slide, cur: number): void {
  const model = modelSlide(deck, cur)
  if (!model && !slide.bgDeco && !slide.els.some(el => el.deco)) return
  const deco = cloneEls(model?.els.filter(el => el.deco) ?? [])
  slide.els = [...deco, ...slide.els.filter(el => !el.deco)]
  if (slide.bgDeco || !(slide.bg || slide.bgImg)) {
    for (const field of ['bgImg', 'bgDeco', 'bgFile'] as const) delete slide[field]
    const { bg = null, bgImg, bgDeco, bgFile } = model ?? {}
    Object.assign(slide, { bg: structuredClone(bg) }, bgImg && { bgImg })
    Object.assign(slide, bgDeco && { bgDeco }, bgFile && { bgFile })
  }
  for (const field of ['aside', 'origin', 'like'] as const) delete slide[field]
  if (model?.origin) Object.assign(slide, { origin: model.origin, like: true })
  const { bg, bgImg } = slide
  const ground = typeof bg === 'string' ? bg : (bg ?? themeOf(deck).bg).c1
  if (!bgImg) takeLostColors(slide.els, ground)
}

function takeBack(slide: Slide): void {
  const { aside, bgDeco } = slide
  if (!aside) return
  slide.els = [...cloneEls(aside.els), ...slide.els]
  if (bgDeco || aside.bgImg || aside.bg)
    Object.assign(slide, { bg: aside.bg }, aside.bgImg && { bgImg: aside.bgImg })
  giveLostColors(slide.els, aside.colors ?? {})
  delete slide.aside
}

/** A chart on a ground like that of its slide seems to stand on the slide itself: it goes on to do so. */
function uncoverCharts({ els }: Slide, ground: string | Gradient): void {
  const behind = typeof ground === 'string' ? ground : ground.c1
  for (const el of els) if (el.type === 'chart' && el.fill === behind) delete el.fill
}

function recolour(el: SlideElement, before: ThemeColors, after: ThemeColors): void {
  const next = (color: string, roles: readonly (keyof ThemeColors)[]) => {
    const role = roles.find(each => before[each].toLowerCase() === color.toLowerCase())
    return role ? after[role] : color
  }
  if (el.type !== 'chart' && 'fill' in el && el.fill) el.fill = next(el.fill, FILLS)
  if ('stroke' in el && el.stroke) el.stroke = next(el.stroke, STROKES)
}
