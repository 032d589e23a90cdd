// The deck as a document of the workspace: how it stands in its record, its versions, and the way to files.

import { normalizeDeck, normalizeInSteps } from '../../deck/cleaning/normalize'
import { newDeck } from '../../deck/new-slide'
import type { Deck } from '../../deck/types'
import type { DocumentKind, SaveRow } from '../../editor/document/kind'
import { createBreath, inTurns } from '../../shell/base/breath'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { pause } from '../../workspace/bounded'
import { SLIDE_EXT } from '../../workspace/files/file-types'
import { dropUnusedParts, partsOf } from '../../workspace/store/large-parts'
import type { RecordOf } from '../../workspace/store/types'
import { findTemplate } from '../../workspace/templates/find-template'
import { thumbBox } from '../drawing/render-slide'
import type { Stage } from '../stage/stage'
import { removeFirstSlide, showFirstSlide } from './first-slide'
import { readFile } from './read-file'
import { OWN, saveExt, WRITTEN, type WrittenFormat, writeFile } from './write-file'

/** The browser draws within this time, in ms. */
const DRAWN = 30

/** `desk` is inert until a deck stands on it. */
export function deckDocument(stage: Stage, desk: HTMLElement): DocumentKind<'slides', WrittenFormat> {
  /** A version is a text without media, which it shares with the deck of today. */
  const versionOf = ({ media: _, ...deck }: Deck): string => JSON.stringify(deck)
  // A version's text has no media, so they are put together from the record's stored parts and the
  // open deck; where both have an id, the open deck's is taken. Without a record only the latter
  // are there.
  const deckOf = async (version: unknown, record: RecordOf<'slides'> | undefined): Promise<Deck> => {
    const media = { ...(record && (await partsOf(record.id))), ...stage.deck.media }
    return normalizeDeck({ ...JSON.parse(String(version)), media })
  }

  // Set by read and handed out by notices below, so they are those of the file read last.
  let notices: readonly string[] = []
  /** The deck of the file that was read last, which is clean already. */
  let fresh: Deck | undefined

  return {
    kind: 'slides',
    untitled: 'Nomsiz taqdimot',
    missing: 'Taqdimot topilmadi',
    newLabel: 'Yangi taqdimot',

    async open({ deck }, signal) {
      // Compared by identity: only the very object that read has just returned skips the cleaning.
      // With no deck at all there is nothing to clean, and a new one is opened.
      const isClean = !deck || deck === fresh
      const clean = isClean ? deck : await inTurns(normalizeInSteps(deck), createBreath(signal))
      fresh = undefined
      // Comes after the cleaning, so if that throws, the stage keeps its deck and the desk stays
      // as it was. The picture of the first slide goes only once the real deck stands.
      stage.open(clean ?? newDeck())
      removeFirstSlide()
      desk.inert = false
    },
    content: () => ({ deck: stage.deck }),
    onChange: listener => stage.on('change', listener),
    shown: () => document.dispatchEvent(new Event('kelvara:slidesready')),
    opened() {
      // The address names the record from its first write on.
      const id = new URLSearchParams(location.search).get('id')
      // Parts whose ids the deck still uses are kept. A failure is only logged, as the opened deck
      // doesn't depend on this.
      if (id) dropUnusedParts(id, Object.keys(stage.deck.media)).catch(console.warn)
    },
    focus: stage.focus,
    template: () =>
      findTemplate(
        async key => (await import('../../deck/templates/ready-made')).readyMadeDeck(key),
        async (_key, record) => {
          // A record of another kind can't become a deck, so it gives no template.
          if (record.kind !== 'slides') return undefined
          const { buildTemplate } = await import('../../deck/templates/build-template')
          return { title: record.name, deck: buildTemplate(record.deck) }
        },
      ),
    async read(record, signal, seen) {
      const show = async (beginning: Deck) => {
        // Checked before drawing, so that a cancelled reading doesn't lay its slide on the desk.
        signal.throwIfAborted()
        showFirstSlide(stage.view, beginning)
        seen?.()
        // Reading goes on only after this pause, else its work could hold up the drawing of the
        // slide.
        await pause(DRAWN)
      }
      // Without seen no show is passed on, and the deck is read with no slide shown beforehand.
      const read = await readFile(record, signal, seen && show)
      notices = read.notices
      fresh = read.content.deck
      return read.content
    },
    notices: () => notices,

    ext: 'pptx',
    own: OWN,
    written: WRITTEN,
    saveExt,
    write: (ext, record, name) => writeFile(stage.deck, ext, record, name),
    // The row with macros is offered only when the record keeps some.
    formats: record => [
      { saveAs: 'pptx', icon: 'saveas', label: 'PowerPoint taqdimoti sifatida (.pptx)' },
      ...(record?.keep ? [withMacros] : []),
      { saveAs: 'potx', icon: 'saveas', label: 'PowerPoint andozasi sifatida (.potx)' },
      { saveAs: 'ppsx', icon: 'saveas', label: 'Namoyish fayli sifatida (.ppsx)' },
      'exportPdf',
      'exportNotes',
      'exportHandout',
      'exportPng',
      'exportPngs',
    ],
    apart: ['print'],
    opens: SLIDE_EXT,

    snapshot: () => ({
      data: versionOf(stage.deck),
      label: _t('{n} ta slayd', { n: stage.deck.slides.length }),
    }),
    versionOf({ deck = newDeck() }) {
      // The text leaves the media out, so they go along as parts by id, each behind a function
      // that hands out its data.
      const parts = new Map(Object.entries(deck.media ?? {}).map(([id, data]) => [id, () => data]))
      return { data: versionOf(deck), label: _t('{n} ta slayd', { n: deck.slides.length }), parts }
    },
    async restore(data, record) {
      const { media, ...deck } = await deckOf(data, record)
      stage.hooks.endText()
      // Undo leads back to what is shown now.
      Object.assign(stage.deck.media, media)
      // The media were added to those of today, not put in their place: slides that undo brings
      // back may still need them. The deck object itself stays the same, only its other fields
      // change.
      replace(stage.deck, deck)
      // Starts at the first slide, as the version may have fewer slides than the deck of today.
      stage.changed('deck', { cur: 0 })
    },
    async preview(data, record) {
      // Builds a deck of its own for the pictures; the one on the stage isn't touched.
      const deck = await deckOf(data, record)
      return h(
        'div',
        { class: 'version-slides' },
        deck.slides.map(slide => thumbBox(deck, slide, 220)),
      )
    },
  }
}

const withMacros: SaveRow<WrittenFormat> = {
  saveAs: 'pptm',
  icon: 'saveas',
  label: 'Makrosli taqdimot sifatida (.pptm)',
}

/** Fields that the other deck lacks go. */
function replace(deck: Deck, { media: _, ...other }: Omit<Deck, 'media'> & Partial<Deck>): void {
  // Assigning alone would leave fields that only today's deck has, such as a master. Media are
  // spared here and left out of what is assigned.
  for (const field of Object.keys(deck) as (keyof Deck)[]) if (field !== 'media') delete deck[field]
  Object.assign(deck, other)
}
