// Another theme for a deck. New shapes and lines get their colours from the theme; those that still have them get them
// from the next one too, else a diagram would vanish on a dark ground.
import type { SlideElement } from '../deck/elements'
import type { Deck } from '../deck/types'
import { themeOf } from './theme-of'
import type { DeckTheme, ThemeColors } from './types'

/** What new shapes are filled and outlined with stands first. */
const FILLS = ['accent', 'accent2', 'text', 'title', 'muted'] as const
const STROKES = ['text', 'accent', 'accent2', 'title', 'muted'] as const

/** A built-in theme by its key, or one of the deck's own. */
export function changeTheme(deck: Deck, theme: string | DeckTheme): void {
  const before = themeOf(deck).colors
  if (typeof theme === 'string') deck.theme = theme
  else Object.assign(deck, { theme: 'custom', customTheme: theme })
  const { colors } = themeOf(deck)
  for (const { els } of [...deck.slides, ...(deck.master ? [deck.master] : [])])
    for (const el of els) recolour(el, before, colors)
}

function recolour(el: SlideElement, before: ThemeColors, after: ThemeColors): void {
  const next = (color: string, roles: readonly (keyof ThemeColors)[]) => {
    const role = roles.find(each => before[each].toLowerCase() === color.toLowerCase())
    return role ? after[role] : color
  }
  if ('fill' in el && el.fill) el.fill = next(el.fill, FILLS)
  if ('stroke' in el && el.stroke) el.stroke = next(el.stroke, STROKES)
}
