// The decks by their id, made with `deck` of the kit.
import type { Papers } from '../records'

export const deckPapers: Papers = {}
