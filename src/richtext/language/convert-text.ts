// Turns the selected text, or the whole document, into another alphabet. Formatting stays on its letters, and
// people may type on while a service is asked.
import { isSeries } from '../../language/scripts/codes'
import { conversionCommands, foreignStays } from '../../language/scripts/conversion-commands'
import { convertLocally, type Target, type Via } from '../../language/scripts/convert'
import { isCyrillic } from '../../language/scripts/latin-cyrillic'
import { convertTextNodes, distribute, type TextPiece } from '../../language/scripts/text-nodes'
import { isRussianText } from '../../language/spelling/word-check'
import { latinAlphabetOf } from '../../language/text-language'
import { showText } from '../../shell/frame/status-bar'
import { _t } from '../../shell/texts/translate'
import { confirm } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { rewriteText } from '../input/put-text'
import { type TableGrid, tableGrid } from '../model/table-grid'
import { selectedRuns, textOf, textRuns, withoutDeleted } from '../selection/text-runs'
import type { KeepVersion, TextCommands, TextSurface } from '../surface/text-surface'
import { signedAround, turnReferences, turnSign } from './point-letters'

/** Whoever keeps the text and tells in the status bar how it is kept. */
export interface Keeping {
  snapshot: KeepVersion
  status(): void
}

/**
 * Turns what belongs to the whole text and stands beside it. The answer puts it in place, and is called right before
 * the text itself changes; there is none where nothing is to be turned.
 */
export type TurnBeside = (target: Target) => Promise<(() => void) | undefined>

const nobody: Keeping = { snapshot: async () => undefined, status: () => showText('saveStatus', '') }

export const textConversion = (keeping = nobody, turnBeside?: TurnBeside): TextCommands =>
  conversionCommands((surface, target) => convertText(surface, target, keeping, turnBeside))

/** Converts what is selected, or all of the text. */
export async function convertText(
  surface: TextSurface,
  target: Target,
  keeping = nobody,
  turnBeside?: TurnBeside,
): Promise<void> {
  if (!surface.root.isContentEditable) return
  surface.restoreSel()
  const selected = selectedRuns(surface)
  const isPart = selected.length > 0
  const all = (isPart ? selected : textRuns(surface.root)).flatMap(run => [
    withoutDeleted(run),
    ...(surface.edits.keeps ? [] : deletedIn(run)),
  ])
  const runs = all.filter(run => run.length > 0).flatMap(convertible)
  const near = rowsOfCells()
  // It takes the text as it is now.
  const ready = turnReferences(signedAround(runs.flat()), surface.root, target)
  const converting = convertTextNodes(runs, target, { near, ready })
  const putBeside = isPart ? undefined : await turnBeside?.(target)
  if (runs.length === 0 && !putBeside) {
    toast(_t('Oʻgiriladigan matn topilmadi'))
    return
  }
  showText('saveStatus', _t('Oʻgirilmoqda...'))
  let converted = await converting
  const isAllForeign = runs.every((run, at) => converted.foreign[at] || !wouldTurn(run, target))
  if (converted.keepsForeign && isAllForeign && !putBeside) {
    keeping.status()
    const mayBeMeant = isPart && runs.some(run => wouldTurn(run, target))
    if (!mayBeMeant || !(await wantsForeign())) return toast(foreignStays())
    converted = await convertTextNodes(runs, target, { all: true, ready })
  }
  keeping
    .snapshot('Lotin/kirill oʻgirishdan oldin')
    .catch(error => console.error('No version was kept', error))
  const { via, write, foreign, keepsForeign } = converted
  surface.checkpoint()
  putBeside?.()
  const placeAfter = surface.edits.keeps
    ? followed(surface)
    : isPart
      ? keepSelected(runs.flat())
      : keepCaret(surface, target)
  const turned = runs.filter((_, at) => !foreign[at]).flat()
  // Numbers and signs have no language.
  const named = turned.filter(({ node, start, end }) => /\p{L}/u.test(node.data.slice(start, end)))
  const signed = signedAround(turned)
  const left = write((piece, text) => rewriteText(surface, piece, text))
  for (const one of signed) turnSign(one, text => convertLocally(text, target))
  // What can be converted is Uzbek, whatever its file took it for.
  for (const { node } of named) node.parentElement?.closest('[lang]:not(:root)')?.removeAttribute('lang')
  surface.lastRange = placeAfter()
  if (surface.root.contains(document.activeElement)) surface.restoreSel()
  surface.changed()
  keeping.status()
  showText('stLang', isPart ? languageOf(target) : languageOfText(surface.root.textContent ?? ''))
  toast(
    left > 0
      ? _t('{n} ta paragraf oʻzgartirilgani uchun oʻgirilmadi', { n: left })
      : done(target, isPart, via) + (keepsForeign ? `. ${foreignStays()}` : ''),
  )
}

/** The cells of a column, and those of a table, tell each other's language. */
function rowsOfCells(): (pieces: readonly TextPiece[]) => readonly string[] {
  const tables = new Map<Element, { name: number; places: TableGrid['pos'] }>()
  return ([first]) => {
    const cell = first?.node.parentElement?.closest<HTMLTableCellElement>('td, th')
    const table = cell?.closest('table')
    if (!cell || !table) return []
    const { name, places } = tables.get(table) ?? { name: tables.size, places: tableGrid(table).pos }
    tables.set(table, { name, places })
    return [`${name}/${places.get(cell)?.column}`, `${name}`]
  }
}

/** What is marked as deleted is no part of the words beside it. */
function deletedIn(run: readonly TextPiece[]): TextPiece[][] {
  const parts = new Map<Element, TextPiece[]>()
  for (const piece of run) {
    const change = piece.node.parentElement?.closest('del')
    if (change) parts.set(change, [...(parts.get(change) ?? []), piece])
  }
  return [...parts.values()]
}

/** Whether a run has letters that the other alphabet writes in another way. */
function wouldTurn(run: readonly TextPiece[], target: Target): boolean {
  const text = run.map(textOf).join('')
  return convertLocally(text, target) !== text
}

/** Only the selection itself says whether somebody really means text in another language. */
const wantsForeign = (): Promise<boolean> =>
  confirm(
    _t('Boshqa tildagi matn'),
    _t('Belgilangan matn oʻzbekcha emasga oʻxshaydi. Baribir harflari almashtirilsinmi?'),
    _t('Almashtirilsin'),
  )

/**
 * Raised digits and letters are a text of their own: a word before the number of a remark has no digits. The names of
 * columns, which become other texts when letters are printed, stay, and so do equations: their letters are signs.
 */
function convertible(run: readonly TextPiece[]): TextPiece[][] {
  const cell = run[0]?.node.parentElement?.closest('td, th')
  const { previousElementSibling: before, nextElementSibling: next } = cell ?? {}
  if (isSeries(cell?.textContent ?? '', before?.textContent ?? '', next?.textContent ?? '')) return []
  const parts: TextPiece[][] = []
  let raised: Element | null | undefined
  for (const piece of run) {
    const { parentElement: home } = piece.node
    if (home?.closest('.mf, .eq')) {
      raised = undefined
      continue
    }
    const now = home?.closest('sup') ?? null
    if (now === raised) parts.at(-1)?.push(piece)
    else parts.push([piece])
    raised = now
  }
  return parts
}

/** Where removed text stays, the browser keeps the place between the words. */
function followed({ lastRange }: TextSurface): () => Range | null {
  const place = lastRange?.cloneRange() ?? null
  return () => place
}

/** The converted text is selected again: it may have become longer or shorter. */
function keepSelected(pieces: readonly TextPiece[]): () => Range | null {
  const [first, last] = [pieces[0], pieces.at(-1)]
  if (!first || !last) return () => null
  const behind = last.node.length - last.end
  return () => rangeOf([first.node, first.start], [last.node, last.node.length - behind])
}

/** The caret stays behind the same letters. */
function keepCaret({ lastRange }: TextSurface, target: Target): () => Range | null {
  const { startContainer: node, startOffset: offset } = lastRange ?? {}
  if (!(node instanceof Text) || offset === undefined) return () => lastRange
  const text = node.data
  return () => {
    const [before = ''] = distribute([text.slice(0, offset), text.slice(offset)], node.data, target)
    return rangeOf([node, before.length])
  }
}

function rangeOf(start: [Text, number], end = start): Range {
  const range = document.createRange()
  range.setStart(...start)
  range.setEnd(...end)
  return range
}

/** So many characters tell the language of a text. */
export const BEGINNING = 2000

/** What the status bar says of a text: its beginning tells language and alphabet. Nothing of languages unknown here. */
export function languageOfText(text: string): string {
  const beginning = text.slice(0, BEGINNING)
  if (!isCyrillic(beginning)) {
    const alphabet = latinAlphabetOf(beginning)
    return alphabet ? languageOf(alphabet) : ''
  }
  return isRussianText(beginning.match(/\p{L}+/gu) ?? []) ? _t('Rus tili') : languageOf('cyr')
}

/** The same of an Uzbek text in this alphabet. */
export function languageOf(target: Target): string {
  if (target === 'cyr') return _t('Ўзбек (кирилл)')
  return target === 'new' ? _t('Oʻzbek (yangi alifbo)') : _t('Oʻzbek (lotin)')
}

function done(target: Target, isPart: boolean, via: Via): string {
  const messages: Readonly<Record<Target, readonly [part: string, whole: string]>> = {
    new: [_t('Belgilangan matn yangi alifboga oʻgirildi'), _t('Hujjat yangi alifboga oʻgirildi')],
    old: [
      _t('Belgilangan matn amaldagi lotin alifbosiga oʻgirildi'),
      _t('Hujjat amaldagi lotin alifbosiga oʻgirildi'),
    ],
    cyr: [_t('Belgilangan matn kirillga oʻgirildi'), _t('Hujjat kirillga oʻgirildi')],
    lat: [_t('Belgilangan matn lotinga oʻgirildi'), _t('Hujjat lotinga oʻgirildi')],
  }
  const by = via === 'api' ? _t('onlayn xizmat') : _t('internetsiz')
  return `${messages[target][isPart ? 0 : 1]} (${by})`
}
