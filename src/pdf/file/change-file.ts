// The road of every tool that changes the file itself: pages, stamps, protection, fields. The tool gets the document
// with all unsaved work in it and gives new bytes; one step back brings everything back as it was.
import { _t } from '../../shell/texts/translate'
import { confirm } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import type { Mark } from '../screen/mark'
import type { PdfScreen, Protection } from '../screen/screen'
import { openAgain, showFile } from './opening/show-file'
import { type Snapshot, snapshot, stillToRemove, writtenPlain } from './out/output'
import { moveMarks, withStep } from './steps'
import { valuesOf, valuesSince } from './values'

export interface ChangeOptions {
  /** The page shown afterwards; where the reader is when absent. */
  page?: number
  /** From now on the document is protected like this, or no longer. The new bytes open with its password. */
  protection?: Protection | null
  /** The tool leaves the marks alone, or these of them: they stay marks. */
  keepMarks?: true | ((mark: Mark) => boolean)
  /** The tool removes what is marked to be removed. Others would lose these marks, so the user is asked. */
  blackensOut?: boolean
}

/**
 * Runs a tool on the whole file in plain; `why` says what for, when the user has to be asked. True when the new bytes
 * are shown. Marks and values that came while the tool worked stay.
 */
export const changeFile = (
  screen: PdfScreen,
  why: string,
  tool: (plain: Uint8Array) => Promise<Uint8Array | null>,
  options: ChangeOptions = {},
): Promise<boolean> =>
  screen.inTurn(async () => {
    const work = snapshot(screen)
    if (!work) return false
    const warning = options.keepMarks || options.blackensOut ? '' : stillToRemove(work)
    if (warning && !(await confirm(why, warning, _t('Davom etish')))) return false
    const { keepMarks = () => false } = options
    const isBurnt = (mark: Mark) => keepMarks !== true && !keepMarks(mark)
    const burnt = { ...work, marks: work.marks.filter(isBurnt) }
    const plain = await writtenPlain(screen, burnt, why)
    const bytes = plain && (await tool(plain))
    return bytes ? replace(screen, burnt, bytes, options) : false
  })

async function replace(
  screen: PdfScreen,
  burnt: Snapshot,
  bytes: Uint8Array,
  { page, protection }: ChangeOptions,
): Promise<boolean> {
  const file = await openAgain(bytes, protection?.password)
  if (!file) return false
  const { marks, steps, changed, typed } = screen.unsaved
  const values = typed ? valuesOf(burnt.file) : null
  const before = {
    bytes: new Blob([burnt.file.bytes as BlobPart]),
    password: burnt.file.password,
    protection: screen.protection,
    changed,
    values,
  }
  await showFile(screen, file, {
    page,
    protection,
    values: valuesSince(burnt.values, values),
    marks: marks.filter(mark => !burnt.marks.includes(mark)),
    steps: withStep(steps, { marks, before }),
    undone: [],
    changed: true,
  })
  return true
}

/** One step back, over marks and tools in the order of time. */
export const undo = (screen: PdfScreen): Promise<void> =>
  screen.inTurn(async () => {
    if (moveMarks(screen, 'steps')) return
    const { steps } = screen.unsaved
    const { before, marks } = steps.at(-1) ?? {}
    if (!before) return toast(_t('Bekor qilinadigan amal yoʻq'))
    const { bytes, password, ...rest } = before
    const file = await openAgain(new Uint8Array(await bytes.arrayBuffer()), password)
    if (!file) return
    await showFile(screen, file, { ...rest, marks, steps: steps.slice(0, -1), undone: [] })
    toast(_t('Oxirgi amal bekor qilindi'))
  })

export const redo = (screen: PdfScreen): Promise<boolean> =>
  screen.inTurn(async () => moveMarks(screen, 'undone'))
