// Which theme a deck shows.
import { _t } from '../../shell/texts/translate'
import type { Deck } from '../types'
import { THEMES } from './built-in'
import type { DeckTheme } from './types'

/** The theme of new decks, and of decks that name one that doesn't exist. */
const { toza } = THEMES as { toza: DeckTheme }

export const isBuiltIn = (key: unknown): key is string =>
  typeof key === 'string' && Object.hasOwn(THEMES, key)

export function themeOf(deck: Pick<Deck, 'theme' | 'customTheme'>): DeckTheme {
  if (deck.theme === 'custom' && deck.customTheme) return deck.customTheme
  return (isBuiltIn(deck.theme) && THEMES[deck.theme]) || toza
}

/** What the user reads: built-in names are translated, others stand as their file gave them. */
export function themeLabel({ key, name, label }: DeckTheme): string {
  const builtIn = `${name}##theme`
  return isBuiltIn(key) ? _t(builtIn) : (label ?? name)
}
