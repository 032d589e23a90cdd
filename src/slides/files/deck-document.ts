// The deck as a document of the workspace: how it stands in its record, and its versions.
import type { DocumentKind } from '../../editor/document/kind'
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { SLIDE_EXT } from '../../workspace/files/file-types'
import { dropUnusedMedia, mediaOf } from '../../workspace/store/deck-media'
import type { RecordOf } from '../../workspace/store/types'
import { findTemplate } from '../../workspace/templates/find-template'
import { thumbBox } from '../drawing/render-slide'
import { normalizeDeck } from '../model/cleaning/normalize'
import { newDeck } from '../model/deck/new-slide'
import type { Deck } from '../model/deck/types'
import { buildTemplate } from '../model/templates/build-template'
import { readyMadeDeck } from '../model/templates/ready-made'
import type { Stage } from '../stage/stage'

export type WrittenFormat = 'pptx'

export function deckDocument(stage: Stage): DocumentKind<'slides', WrittenFormat> {
  /** A version is a text without media, which it shares with the deck of today. */
  const versionOf = ({ media: _, ...deck }: Deck): string => JSON.stringify(deck)
  const deckOf = async (version: unknown, record: RecordOf<'slides'> | undefined): Promise<Deck> => {
    const media = { ...(record && (await mediaOf(record.id))), ...stage.deck.media }
    return normalizeDeck({ ...JSON.parse(String(version)), media })
  }

  return {
    kind: 'slides',
    untitled: 'Nomsiz taqdimot',
    missing: 'Taqdimot topilmadi',
    newLabel: 'Yangi taqdimot',

    open: ({ deck }) => stage.open(deck ? normalizeDeck(deck) : newDeck()),
    content: () => ({ deck: stage.deck }),
    onChange: listener => stage.on('change', listener),
    opened() {
      // The address names the record from its first write on.
      const id = new URLSearchParams(location.search).get('id')
      if (id) dropUnusedMedia(id, stage.deck.media).catch(console.warn)
    },
    focus: stage.focus,
    commit() {
      stage.hooks.endText()
      return true
    },
    template: () =>
      findTemplate(readyMadeDeck, (_key, record) =>
        record.kind === 'slides' ? { title: record.name, deck: buildTemplate(record.deck) } : undefined,
      ),
    read: () => Promise.reject(new Error('Nobody reads presentations yet')),

    ext: 'pptx',
    own: ['pptx'],
    saveExt: () => 'pptx',
    formats: () => [],
    opens: SLIDE_EXT,

    snapshot: () => ({
      data: versionOf(stage.deck),
      label: _t('{n} ta slayd', { n: stage.deck.slides.length }),
    }),
    async restore(data, record) {
      const { media, ...deck } = await deckOf(data, record)
      stage.hooks.endText()
      // Undo leads back to what is shown now.
      Object.assign(stage.deck.media, media)
      replace(stage.deck, deck)
      stage.changed('deck', { cur: 0 })
    },
    async preview(data, record) {
      const deck = await deckOf(data, record)
      return h(
        'div',
        { class: 'version-slides' },
        deck.slides.map(slide => thumbBox(deck, slide, 220)),
      )
    },
  }
}

/** Fields that the other deck lacks go. */
function replace(deck: Deck, { media: _, ...other }: Omit<Deck, 'media'> & Partial<Deck>): void {
  for (const field of Object.keys(deck) as (keyof Deck)[]) if (field !== 'media') delete deck[field]
  Object.assign(deck, other)
}
