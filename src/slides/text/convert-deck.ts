// Turns the texts of a deck, or of the selected elements, into another alphabet. People may go on working while a
// service is asked: a text that changed meanwhile stays as it is, but for further words behind it.

import { type ChartElement, hasParagraphs, type SlideElement } from '../../deck/elements'
import type { Deck } from '../../deck/types'
import { isSeries } from '../../language/scripts/codes'
import { conversionCommands, foreignStays } from '../../language/scripts/conversion-commands'
import { type Converted, convertTogether, type Target, type Via } from '../../language/scripts/convert'
import { distribute, stillSays } from '../../language/scripts/text-nodes'
import { BEGINNING, languageOfText } from '../../richtext/language/convert-text'
import { showText } from '../../shell/frame/status-bar'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { CommandTable } from '../stage/commands'
import { isTextual } from '../stage/pointer/start-pointer'
import type { Stage } from '../stage/stage'

/** Whoever keeps the deck and tells in the title bar how it is kept. */
interface Keeping {
  snapshot(reason: string): Promise<unknown>
  status(): void
}

/** Shows the alphabet of each deck that comes on the stage. */
export function startAlphabet(stage: Stage): void {
  let shown: Deck | undefined
  const show = () => {
    if (stage.deck === shown) return
    shown = stage.deck
    showText('stLang', languageOfText(beginningOf(shown)))
  }
  stage.on('slide', show)
  // Whatever changes several slides, such as undo, may have changed the alphabet.
  stage.on('change', ({ slides, typing }) => {
    if (typing || (slides !== 'all' && slides.length < 2)) return
    shown = undefined
    show()
  })
  show()
}

export const deckConversion = (keeping: Keeping): CommandTable =>
  conversionCommands((stage, target) => convertDeck(stage, target, keeping))

/** A text, and the way back to where it stands. */
interface Place {
  text: string
  /** What its words may go on in. */
  paragraph?: string
  /** Texts that tell its language, the closest first. */
  near: readonly string[]
  write(text: string): void
}

/** Undo puts other records in the place of slides and elements, so a text is found again by its key. */
const placed = <Field extends PropertyKey>(
  key: readonly (string | number)[],
  holder: { [Name in Field]?: string },
  field: Field,
  near: readonly string[] = [`${key[0]}`],
): [key: string, Place] => [
  key.join('/'),
  {
    text: holder[field] ?? '',
    near,
    write(text) {
      holder[field] = text
    },
  },
]

function textsOf(el: SlideElement): [string, Place][] {
  if (el.type === 'table')
    return el.rows.flatMap((row, r) =>
      row.flatMap((text, c) =>
        isSeries(text, row[c - 1], row[c + 1])
          ? []
          : [placed([el.id, r, c], row, c, [`${el.id}/column ${c}`, el.id])],
      ),
    )
  if (el.type === 'chart') return chartTexts(el)
  if (!hasParagraphs(el)) return []
  const written = (el.paras ?? []).flatMap(({ runs }, p) =>
    runs.flatMap((run, r): [string, Place][] => {
      const [key, place] = placed([el.id, p, r], run, 't')
      return run.fld ? [] : [[key, Object.assign(place, { paragraph: `${el.id}/${p}` })]]
    }),
  )
  return el.type === 'text' && el.hint ? [...written, placed([el.id, 'hint'], el, 'hint')] : written
}

/** Words turn whole, also where their letters look different. */
async function converted(places: readonly Place[], target: Target): Promise<Converted> {
  const paragraphs: { parts: string[]; near: readonly string[] }[] = []
  let last: string | undefined
  for (const { text, paragraph, near } of places) {
    if (paragraph !== undefined && paragraph === last) paragraphs.at(-1)?.parts.push(text)
    else paragraphs.push({ parts: [text], near })
    last = paragraph
  }
  const answer = await convertTogether(
    paragraphs.map(({ parts, near }) => ({ text: parts.join(''), near })),
    target,
  )
  return {
    ...answer,
    texts: paragraphs.flatMap(({ parts }, at) => distribute(parts, answer.texts[at] ?? '', target)),
  }
}

const chartTexts = ({ id, chart }: ChartElement): [string, Place][] => [
  placed([id, 'title'], chart, 'title'),
  ...chart.cats.map((_, at) => placed([id, 'category', at], chart.cats, at)),
  ...chart.series.map((series, at) => placed([id, 'series', at], series, 'name')),
]

/** All slides with their footer and what the speaker notes. */
function* placesIn({ slides, master, footer }: Deck): Generator<[string, Place]> {
  for (const slide of slides) {
    yield* slide.els.flatMap(textsOf)
    yield placed(['notes', slide.id], slide, 'notes')
  }
  yield* (master?.els ?? []).flatMap(textsOf)
  if (footer) yield placed(['footer'], footer, 'text')
  if (footer?.date && footer.date !== 'auto') yield placed(['date'], footer, 'date')
}

/** As much text as tells the alphabet. */
function beginningOf(deck: Deck): string {
  let beginning = ''
  for (const [, { text }] of placesIn(deck)) {
    if (text) beginning += `${text} `
    if (beginning.length > BEGINNING) break
  }
  return beginning
}

/** The texts of the chosen elements, else of the whole deck. */
function textsIn(deck: Deck, chosen: ReadonlySet<string>): Map<string, Place> {
  const found = chosen.size
    ? [...deck.slides, deck.master].flatMap(each =>
        (each?.els ?? []).filter(({ id }) => chosen.has(id)).flatMap(textsOf),
      )
    : [...placesIn(deck)]
  // A space may be what parts two words of a paragraph.
  return new Map(found.filter(([, { text, paragraph }]) => text.trim() || (text && paragraph)))
}

async function convertDeck(stage: Stage, target: Target, keeping: Keeping): Promise<void> {
  const chosen = new Set(
    stage.selection.els.filter(el => isTextual(el) || el.type === 'chart').map(({ id }) => id),
  )
  const sent = textsIn(stage.deck, chosen)
  if (![...sent.values()].some(({ text }) => text.trim())) {
    toast(_t('Oʻgiriladigan matn topilmadi'))
    return
  }
  const { deck } = stage
  showText('saveStatus', _t('Oʻgirilmoqda...'))
  keeping
    .snapshot('Lotin/kirill oʻgirishdan oldin')
    .catch(error => console.error('No version was kept', error))
  const { texts, via, keepsForeign } = await converted([...sent.values()], target)
  keeping.status()
  if (stage.deck !== deck || stage.hooks.readOnly()) return
  // What is being typed is in the deck, and drawn anew below.
  stage.hooks.endText()
  const now = textsIn(stage.deck, chosen)
  const left = new Set<string>()
  for (const [at, [key, { text }]] of [...sent].entries()) {
    const place = now.get(key)
    if (!place) continue
    if (stillSays(place.text, text)) place.write((texts[at] ?? text) + place.text.slice(text.length))
    else left.add(place.paragraph ?? key)
  }
  stage.changed('deck')
  showText('stLang', languageOfText(beginningOf(stage.deck)))
  toast(
    left.size > 0
      ? _t('{n} ta paragraf oʻzgartirilgani uchun oʻgirilmadi', { n: left.size })
      : done(target, chosen.size > 0, via) + (keepsForeign ? `. ${foreignStays()}` : ''),
  )
}

function done(target: Target, isPart: boolean, via: Via): string {
  const messages: Readonly<Record<Target, readonly [part: string, whole: string]>> = {
    cyr: [_t('Belgilangan matn kirillga oʻgirildi'), _t('Taqdimot kirillga oʻgirildi')],
    lat: [_t('Belgilangan matn lotinga oʻgirildi'), _t('Taqdimot lotinga oʻgirildi')],
    new: [_t('Belgilangan matn yangi alifboga oʻgirildi'), _t('Taqdimot yangi alifboga oʻgirildi')],
    old: [
      _t('Belgilangan matn amaldagi lotin alifbosiga oʻgirildi'),
      _t('Taqdimot amaldagi lotin alifbosiga oʻgirildi'),
    ],
  }
  return `${messages[target][isPart ? 0 : 1]} (${via === 'api' ? _t('onlayn xizmat') : _t('internetsiz')})`
}
