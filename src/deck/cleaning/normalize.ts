// Decks on their way in: stored ones, and what readers make of files.
import { atOnce } from '../../shell/base/breath'
import { isRecord, listOf, mapOf } from '../../shell/safe/records'
import { newMediaId, uid } from '../ids'
import { makeSlide } from '../new-slide'
import { safeSize } from '../size'
import { isBuiltIn } from '../themes/theme-of'
import type { Deck } from '../types'
import { cleanTheme } from './clean-theme'
import { footer, mediaAddress, slide, slideElement, source as sourceOf } from './fields'
import { mediaIdsOf } from './media-ids'

/** A deck that the editor can work with, made of whatever is usable. Pictures that nothing shows are gone. */
export const normalizeDeck = (stored: unknown): Deck => atOnce(normalizeInSteps(stored))

/** The same for decks that may be long. */
export function* normalizeInSteps(stored: unknown): Generator<void, Deck> {
  const source = isRecord(stored) ? stored : {}
  const customTheme = cleanTheme(source.customTheme)
  const footerLine = footer(source.footer)
  const file = sourceOf(source.source)
  const masterElements = isRecord(source.master) && (listOf(slideElement)(source.master.els) ?? [])
  const deck: Deck = {
    size: safeSize(source.size),
    theme:
      isBuiltIn(source.theme) || (source.theme === 'custom' && customTheme) ? String(source.theme) : 'oddiy',
    ...(customTheme && { customTheme }),
    ...(footerLine && { footer: footerLine }),
    ...(masterElements && { master: { els: masterElements } }),
    slides: [],
    media: mapOf(mediaAddress)(source.media) ?? {},
    ...(file && { source: file }),
  }
  for (const each of Array.isArray(source.slides) ? source.slides : []) {
    const kept = slide(each)
    if (kept) deck.slides.push(kept)
    yield
  }
  if (!deck.slides.length) deck.slides.push(makeSlide(deck, 'title'))
  separateIds(deck)
  if (deck.theme === 'custom' && customTheme && !customTheme.bg.c2)
    for (const each of deck.slides) if (each.bg === customTheme.bg.c1) each.bg = null
  storePictures(deck)
  dropUnusedMedia(deck)
  return deck
}

/** An id names one thing, whatever a file says; the first keeps it. */
function separateIds(deck: Deck): void {
  const taken = new Set<string>()
  const claim = (owner: { id: string }) => {
    if (taken.has(owner.id)) owner.id = uid()
    taken.add(owner.id)
  }
  for (const each of deck.slides) {
    claim(each)
    each.els.forEach(claim)
  }
  deck.master?.els.forEach(claim)
}

/** Older decks have pictures inside their elements, where every undo step would copy them. */
function storePictures({ slides, master, media }: Deck): void {
  for (const el of [...slides, ...(master ? [master] : [])].flatMap(holder => holder.els)) {
    if (el.type !== 'image' || !el.src) continue
    if (!el.media) {
      el.media = newMediaId()
      media[el.media] = el.src
    }
    delete el.src
  }
}

function dropUnusedMedia(deck: Deck): void {
  const used = mediaIdsOf([...deck.slides, ...(deck.master ? [deck.master] : [])])
  if (deck.source) for (const id of [deck.source.parts, ...Object.values(deck.source.media)]) used.add(id)
  for (const id of Object.keys(deck.media)) if (!used.has(id)) delete deck.media[id]
}
