// The road of every tool that changes the file itself: pages, stamps, protection, fields. The tool gets the document
// with all unsaved work in it and gives new bytes; one step back brings everything back as it was.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { PdfScreen, Protection, Step } from '../screen/screen'
import { type Snapshot, snapshot, writtenPlain } from './output'
import { openAgain, showFile } from './show-file'
import { moveMarks, showMarks, withStep } from './steps'
import { setValues, valuesOf, valuesSince } from './values'

export interface ChangeOptions {
  /** The page shown afterwards; where the reader is when absent. */
  page?: number
  /** From now on the document is protected like this, or no longer. The new bytes open with its password. */
  protection?: Protection | null
  /** The tool leaves the marks alone: they stay marks. */
  keepMarks?: boolean
}

/**
 * Runs a tool on the whole file in plain; `why` says what for, when the user has to be asked. True when the new bytes
 * are shown. Marks and values that came while the tool worked stay.
 */
export async function changeFile(
  screen: PdfScreen,
  why: string,
  tool: (plain: Uint8Array) => Promise<Uint8Array | null>,
  options: ChangeOptions = {},
): Promise<boolean> {
  const work = snapshot(screen)
  if (!work) return false
  const plain = await writtenPlain(screen, options.keepMarks ? { ...work, marks: [] } : work, why)
  const bytes = plain && (await tool(plain))
  if (!bytes || screen.file !== work.file) return false
  return replace(screen, work, bytes, options)
}

async function replace(
  screen: PdfScreen,
  work: Snapshot,
  bytes: Uint8Array,
  { page, protection, keepMarks }: ChangeOptions,
): Promise<boolean> {
  const file = await openAgain(bytes, protection?.password)
  if (!file || screen.file !== work.file) return false
  const { unsaved } = screen
  const step: Step = {
    marks: unsaved.marks,
    before: {
      bytes: new Blob([work.file.bytes as BlobPart]),
      password: work.file.password,
      protection: screen.protection,
      changed: unsaved.changed,
      values: unsaved.typed ? valuesOf(work.file) : null,
    },
  }
  const later = valuesSince(work.values, step.before?.values ?? null)
  await showFile(screen, file, page)
  if (later) setValues(file, later)
  unsaved.steps = withStep(unsaved.steps, step)
  unsaved.undone = []
  unsaved.changed = true
  unsaved.typed = later !== null
  if (protection !== undefined) screen.protection = protection
  if (keepMarks) screen.emit('work')
  else
    showMarks(
      screen,
      unsaved.marks.filter(mark => !work.marks.includes(mark)),
    )
  return true
}

/** One step back, over marks and tools in the order of time. */
export async function undo(screen: PdfScreen): Promise<void> {
  if (moveMarks(screen, 'steps')) return
  const { unsaved } = screen
  const step = unsaved.steps.at(-1)
  if (!step?.before) return toast(_t('Bekor qilinadigan amal yoʻq'))
  const { bytes, password, protection, changed, values } = step.before
  const file = await openAgain(new Uint8Array(await bytes.arrayBuffer()), password)
  if (!file || unsaved.steps.at(-1) !== step) return
  await showFile(screen, file)
  if (values) setValues(file, values)
  unsaved.steps = unsaved.steps.slice(0, -1)
  unsaved.undone = []
  unsaved.changed = changed
  unsaved.typed = values !== null
  screen.protection = protection
  showMarks(screen, step.marks)
  toast(_t('Oxirgi amal bekor qilindi'))
}

export const redo = (screen: PdfScreen): boolean => moveMarks(screen, 'undone')
