// The bytes of a file that was just picked become a deck, and its record learns how it goes back.
import { normalizeInSteps } from '../../deck/cleaning/normalize'
import type { Deck } from '../../deck/types'
import type { Content } from '../../editor/document/kind'
import { macrosKept } from '../../editor/document/notices'
import { hasHoleInText } from '../../office/binary/holes'
import { type Breath, createBreath, inTurns } from '../../shell/base/breath'
import { damagedText } from '../../shell/texts/failure'
import { _t } from '../../shell/texts/translate'
import { type LossCounts, noLosses } from '../../slideformats/losses'
import type { ReadPresentation } from '../../slideformats/read-result'
import { isTemplateExt } from '../../workspace/files/file-types'
import { partlyRead } from '../../workspace/files/partly-read'
import type { RecordOf } from '../../workspace/store/types'
import { loadFormats } from './formats'

/** Binary files of 97 to 2003. */
const OLD = ['ppt', 'pps', 'pot']
/**
 * Only files with these endings are searched for macros.
 */
const WITH_MACROS = ['pptm', 'potm', 'ppsm']
/**
 * For these the content is flagged as a slide show, whatever kind the deck is then saved in.
 */
const SHOWS = ['pps', 'ppsx', 'ppsm']

export interface ReadFile {
  content: Content<'slides'>
  notices: string[]
}

/** `show` may get the first slide before the others are read. */
export async function readFile(
  record: RecordOf<'slides'>,
  signal: AbortSignal,
  show?: (beginning: Deck) => Promise<void>,
): Promise<ReadFile> {
  // A record without data is read as an empty file, and one without an ending as pptx.
  const { importData = new ArrayBuffer(0), importExt: ext = 'pptx', handle } = record
  const bytes = new Uint8Array(importData)
  const { deck, foreign, losses, damaged } = await read(bytes, ext, createBreath(signal), show)
  // Null stands both for a kind that isn't searched and for a file in which no macros were found;
  // kindOf treats the two alike.
  const keep = WITH_MACROS.includes(ext) ? await (await loadFormats()).extractMacros(bytes, 'pptx') : null
  // A pptm without macros becomes pptx. The kinds then differ, so the handle is dropped and saving
  // can't go to the picked file.
  const fileExt = kindOf(ext, keep !== null)
  // A file is only ever written over by its own kind.
  const stays = fileExt === ext && !damaged
  // What the file holds stays beside the deck and goes back with it; the writer says what doesn't.
  const lossy = stays && !deck.source ? lossTexts(losses, foreign) : []
  // What gets lost is told in one of two ways: as lossy texts when the deck may be written over
  // its file, or as notices about what the deck lacks. Old binary files and odp never keep their
  // kind, so they get notices only.
  return {
    content: {
      deck,
      fileExt,
      keep,
      handle: stays ? (handle ?? null) : null,
      slideShow: SHOWS.includes(ext),
      ...(damaged && partlyRead(record, damagedText())),
      ...(lossy.length > 0 && { lossy }),
    },
    notices: [
      ...noticesOf(ext, foreign),
      ...([...OLD, 'odp'].includes(ext) && losses.ole > 0 ? [notRead(losses.ole)] : []),
      ...(losses.moving > 0 ? [withoutMotion(losses.moving)] : []),
      ...(losses.media > 0 ? [withoutMedia(losses.media)] : []),
      ...(fileExt !== ext && !deck.source && losses.comments > 0 ? [withoutComments(losses.comments)] : []),
      ...(keep ? [macrosKept()] : []),
    ],
  }
}

/**
 * An XML text begins with this character, while a zip package begins with "PK", so the first byte
 * tells them apart.
 */
const LESS_THAN = 0x3c

/**
 * Two ways lead to the same result. Newer files go through readPresentation, which may show the
 * beginning; old binary ones are read in one go, without show, and cleaned here in steps that let
 * the page breathe.
 */
async function read(
  bytes: Uint8Array,
  ext: string,
  breath: Breath,
  show?: (beginning: Deck) => Promise<void>,
): Promise<ReadPresentation> {
  const { hasHoles, readPpt, readPresentation } = await loadFormats()
  if (!OLD.includes(ext)) {
    const read = await readPresentation(bytes, breath, show)
    // In one XML file nothing else tells of a hole.
    return bytes[0] === LESS_THAN && hasHoleInText(bytes, '>') ? { ...read, damaged: true } : read
  }
  // Handed to readPpt to be filled in while it reads, then returned with the deck.
  const losses = noLosses()
  const found = readPpt(bytes, losses)
  const damaged = hasHoles(bytes)
  // A damaged file is still opened if at least one slide was found. With none there is nothing to
  // show, so the reading fails.
  if (damaged && found.slides.length === 0) throw new Error('PowerPoint Document')
  const deck = await inTurns(normalizeInSteps(found), breath)
  return { deck, foreign: true, losses, ...(damaged && { damaged }) }
}

/** The kind in which the deck lives on. */
function kindOf(ext: string, macros: boolean): string {
  // Shows stay shows, and all else becomes a plain presentation: potx and ppt turn into pptx, potm
  // with macros into pptm, ppsm without them into ppsx.
  if (ext === 'ppsx') return ext
  if (ext === 'ppsm') return macros ? ext : 'ppsx'
  return macros ? 'pptm' : 'pptx'
}

/**
 * The first match answers, so there is one text at most: a foreign file that is a template is told
 * only about the template.
 */
function noticesOf(ext: string, foreign: boolean): string[] {
  if (isTemplateExt(ext))
    return [
      _t(
        'Andoza ochildi — undan yangi taqdimot yaratildi. Saqlaganda yangi .pptx fayl boʻladi, andozaning oʻzi oʻzgarmaydi.',
      ),
    ]
  if (OLD.includes(ext)) return [_t('Eski .ppt fayl ochildi. Saqlaganda .pptx formatida saqlanadi.')]
  if (ext === 'odp')
    return [
      _t('Fayl ochildi. Saqlaganda .pptx formatida saqlanadi (boshqa taqdimot dasturlarida ham ochiladi).'),
    ]
  return foreign
    ? [_t('Taqdimot ochildi. Murakkab effektlar va animatsiyalar soddalashtirilishi mumkin.')]
    : []
}

/**
 * Told for old binary files and odp; for a file that keeps its kind, lossTexts counts such objects
 * instead.
 */
const notRead = (n: number): string =>
  _t('Ichiga joylangan {n} ta obyekt oʻqilmadi va taqdimotda yoʻq. Ular asl faylda qoladi.', { n })

const withoutMotion = (n: number): string =>
  _t('Fayldagi {n} ta slaydning oʻtish effekti yoki animatsiyasi taqdimotda yoʻq. Ular asl faylda qoladi.', {
    n,
  })

const withoutMedia = (n: number): string =>
  _t('Fayldagi {n} ta ovoz yoki video taqdimotda yoʻq. Ular asl faylda qoladi.', { n })

/**
 * Told only when the deck takes another kind and has no source. If the kind stays, the comments
 * are counted among the lossy texts.
 */
const withoutComments = (n: number): string =>
  _t('Fayldagi {n} ta sharh taqdimotda yoʻq. Ular asl faylda qoladi.', { n })

/** What would be gone once the deck is written over its file. */
const lossTexts = ({ smart, ole, ink, comments, signature, other }: LossCounts, foreign: boolean): string[] =>
  [
    foreign && _t('Asl fayl mavzusining maketlari'),
    foreign && _t('Soyalar va boshqa effektlar'),
    smart && _t('SmartArt chizmalari: {n} (oddiy shakllar boʻlib qoladi)', { n: smart }),
    ole && _t('Ichiga joylangan obyektlar (jadval, formula va h.k.): {n}', { n: ole }),
    ink && _t('Qoʻlda chizilgan yozuvlar: {n}', { n: ink }),
    comments && _t('Sharhlar: {n}', { n: comments }),
    signature && _t('Raqamli imzo'),
    other && _t('Boshqa elementlar: {n}', { n: other }),
  ].filter(text => typeof text === 'string')
