// Takes what was chosen to the printer, or into a PDF file.
import { PAPER_MM, type PaperName } from '../../office/paper-sizes'
import { h } from '../../shell/base/dom'
import { type DuplexMode, type NativePrint, native } from '../../shell/base/native'
import { _t } from '../../shell/texts/translate'
import { tick } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import type { PrintSource } from '../layout/draw-sides'
import { byHand, layOut, lies, type Side, type Size } from '../layout/sides'
import { type Choices, paperPoints } from './choices'
import type { PrintAnswer, PrintRequest } from './request'

/** Choices that name some pages. */
export type Chosen = Choices & { pages: number[] }

/**
 * The dialog draws its preview from this same call, so the sheets in sight and those drawn for the
 * printer agree.
 */
export const sidesOf = ({ sizes }: PrintSource, choices: Chosen): Side[] => layOut(sizes, choices)

/** Nothing but pages as they are. */
const isPlain = ({ perSide, paper, safeEdge }: Chosen): boolean => perSide === '1' && !paper && !safeEdge

/**
 * Plain choices go through `pick`, which copies whole pages and keeps their links; several pages a
 * side, a chosen paper or a free edge mean drawing them anew.
 */
const fileOf = (source: PrintSource, choices: Chosen): Promise<Uint8Array> =>
  isPlain(choices) ? source.pick(choices.pages) : source.draw(sidesOf(source, choices))

/** Rejects with what the user should read. False when the user stopped halfway. */
export async function send(request: PrintRequest, source: PrintSource, choices: Chosen): Promise<boolean> {
  const shell = native()?.print
  const { deviceName, copies, color } = choices
  const job = { deviceName, copies, color }
  const sides = sidesOf(source, choices)
  // The first side speaks for the whole job: one duplex mode goes with it, even where later sheets
  // have another size.
  const size = sides[0]?.size ?? [0, 0]
  const duplexMode = duplexOf(choices, size)

  const ranges = rangesOf(choices.pages, source.sizes.length)
  // The page prints itself only if ranges and one paper size tell the whole job. Null ranges mean
  // all pages and pass; undefined, as for pages 3, 1, takes the way through a PDF.
  if (
    request.direct &&
    choices.sides !== 'hand' &&
    isPlain(choices) &&
    ranges !== undefined &&
    isOfOneKind(source)
  ) {
    const [wPt, hPt] = size
    const paper = { landscape: lies(size), wPt, hPt }
    check(await request.direct({ ...job, ...paper, duplexMode, pageRanges: ranges }))
    return true
  }

  // Where there is no shell the answer is undefined, which `check` turns into an error rather than
  // a silent success.
  const run = async (pdf: Uint8Array, pageCount: number, mode: DuplexMode) =>
    check(await shell?.run?.({ ...job, pdf, pageCount, duplexMode: mode }))
  // A single side leaves nothing to turn over, so it goes out at once without the question about
  // paper.
  if (choices.sides !== 'hand' || sides.length < 2) {
    await run(await fileOf(source, choices), sides.length, duplexMode)
    return true
  }
  const { fronts, backs } = byHand(sides)
  await run(await source.draw(fronts), fronts.length, 'simplex')
  const order = await askForPaper()
  // The fronts are on paper by now; stopping here only keeps the backs from following.
  if (!order) return false
  // With the last sheet on top, three sheets need their backs as 3, 2, 1, so that each meets its
  // own front.
  if (order === 'last first') backs.reverse()
  await run(await source.draw(backs), backs.length, 'simplex')
  return true
}

/** True when the user placed the file. */
export async function saveAsPdf(
  { name, protect }: PrintRequest,
  source: PrintSource,
  choices: Chosen,
): Promise<boolean> {
  const plain = await fileOf(source, choices)
  // Null from `protect` means the user declined: nothing is saved, and the false result brings the
  // dialog back.
  const data = protect ? await protect(plain) : plain
  return Boolean(data && (await native()?.print?.savePdf?.({ name: `${name}.pdf`, data })))
}

/**
 * Never rejects: a failed listing counts as no printers, and the dialog then offers no print
 * button.
 */
export const printersOf = async (shell: NativePrint | undefined) => {
  try {
    // Awaited inside the `try`, or a rejection would slip past the catch.
    return (await shell?.printers?.()) ?? []
  } catch (error) {
    console.warn('The printers could not be listed', error)
    return []
  }
}

/**
 * No answer at all fails just like a refusal. The message ends up in front of the user, so an
 * empty reason gives way to a general one.
 */
function check(answer: PrintAnswer | null | undefined): void {
  if (!answer?.ok) throw new Error(answer?.reason || _t('Printer javob bermadi'))
}

/** Pages of a book turn about its left edge, whichever way the sheet lies. */
function duplexOf({ sides, perSide }: Chosen, size: Size): DuplexMode {
  if (sides !== 'book' && sides !== 'notepad') return 'simplex'
  const aboutLeft = perSide === 'booklet' || sides === 'book'
  // An upright sheet as a book gives true against false, so 'longEdge'; the same sheet lying gives
  // 'shortEdge'. A notepad swaps the two, but a booklet turns about its left edge even then.
  return aboutLeft === lies(size) ? 'shortEdge' : 'longEdge'
}

/** Whole runs of pages; null for all, undefined when they are not in their order. */
export function rangesOf(
  pages: readonly number[],
  count: number,
): { from: number; to: number }[] | null | undefined {
  // Indexes 0, 1, 2, 6 of ten pages become 0 to 2 and 6 to 6.
  const ranges: { from: number; to: number }[] = []
  for (const page of pages) {
    const last = ranges.at(-1)
    // A repeated page or a step back can't be told in ranges, so the whole list is given up.
    if (last && page <= last.to) return undefined
    if (last?.to === page - 1) last.to = page
    else ranges.push({ from: page, to: page })
  }
  // Pages rise strictly by now, so as many as the document has are all of them.
  return pages.length === count ? null : ranges
}

/** All pages lie alike on a paper that printers know. */
function isOfOneKind({ sizes }: PrintSource): boolean {
  // Two points of slack let sizes rounded to whole points still match.
  const isSame = ([w, high]: Size, [width, height]: Size) =>
    Math.abs(w - width) < 2 && Math.abs(high - height) < 2
  const [first] = sizes
  if (!first || !sizes.every(size => isSame(size, first))) return false
  // Lying pages are compared as if they stood: 842 by 595 becomes 595 by 842.
  const upright: Size = [Math.min(...first), Math.max(...first)]
  return Object.keys(PAPER_MM).some(name => isSame(paperPoints(name as PaperName), upright))
}

/** Printers differ in how a stack comes out, so the user says how it lies. */
async function askForPaper(): Promise<'first first' | 'last first' | null> {
  const reversed = tick(_t('Oxirgi varaq ustida yotibdi'), false)
  const body = h(
    'div',
    null,
    h(
      'p',
      null,
      _t(
        'Old tomonlar chop etilgach, varaqlarni uzun cheti boʻylab agʻdarib, boʻsh tomoni bilan printerga qayta joylang. Birinchi varaq ustida tursin.',
      ),
    ),
    reversed.element,
  )
  const go = await modal(_t('Qogʻozni agʻdaring'), body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Davom etish'), value: true, primary: true },
  ])
  // The box is read only after the dialog closes, so its last state counts.
  return go ? (reversed.box.checked ? 'last first' : 'first first') : null
}
