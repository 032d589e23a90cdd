// The workbook as a document of the workspace: how it stands in its record, comes from files and goes to them.
import type { DocumentKind, SaveRow } from '../../editor/document/kind'
import { addr } from '../../formula/addresses'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { cellAt, isFormula } from '../../workbook/cells'
import { lookThrough } from '../../workbook/evaluation/array-formulas'
import {
  type Beside,
  completed,
  openStored,
  type StoredWorkbook,
  storedWorkbook,
  type Texts,
} from '../../workbook/stored/stored-workbook'
import type { Snapshot } from '../../workbook/undo/history'
import { filledIn } from '../../workbook/undo/sheet-states'
import { normalizeInput, rawForEdit } from '../../workbook/values/typed-input'
import { newWorkbook, wholeWorkbook } from '../../workbook/whole-workbook'
import type { Workbook } from '../../workbook/workbook'
import { SHEET_EXT } from '../../workspace/files/file-types'
import { dropUnusedParts, partsBeside, partsOf, withParts } from '../../workspace/store/large-parts'
import type { RecordOf } from '../../workspace/store/types'
import { workbookTemplate } from '../../workspace/templates/open-template'
import type { SheetScreen } from '../screen/screen'
import { noticesOf, readFile } from './read-file'
import { versionPreview } from './version-preview'
import { saveExt, WRITTEN, type WrittenFormat, writeFile } from './write-file'

/** What holds a table besides workbook files. Two of the types are only known by their content. */
const TABLES = [...SHEET_EXT.filter(ext => ext !== 'xmlss' && ext !== 'xlshtml'), 'xml', 'txt', 'html', 'htm']

/** What a version of a workbook keeps. */
interface VersionData extends Beside {
  /** The workbook as one JSON text. */
  wb: string
  /**
   * The index of the sheet in front; a version without it opens on the first one.
   */
  cur?: number
}

function versionOf(snapshot: Snapshot): VersionData {
  const { workbook, texts } = storedWorkbook(snapshot)
  return asVersion(workbook, texts)
}

/**
 * The sheets and `rest` are JSON texts already, so they are joined as text instead of being parsed
 * and written again. With `rest` as {"a":1} and two sheets {} the result is
 * {"a":1,"sheets":[{},{}]}. `rest` has to end in its closing brace and hold at least one property,
 * or the comma would spoil the JSON.
 */
function asVersion({ sheets, rest, cur, ...beside }: StoredWorkbook, texts: Texts): VersionData {
  const wb = `${rest.slice(0, -1)},"sheets":[${sheets.join()}]}`
  return withParts({ wb, cur, ...beside }, texts)
}

/**
 * The way back from `asVersion`. Parts are fetched from the store only when the version refers to
 * some and there is a record to look under; otherwise `completed` finds no text for any name. Text
 * that isn't JSON makes the promise fail.
 */
async function workbookOf(version: unknown, record: RecordOf<'sheet'> | undefined): Promise<Workbook> {
  const { wb, cur = 0, ...beside } = version as VersionData
  const texts = (beside.pieces || beside.kept) && record ? await partsOf(record.id) : {}
  return completed({ ...(JSON.parse(wb) as Workbook), active: cur }, beside, name => texts[name])
}

export function workbookDocument(screen: SheetScreen): DocumentKind<'sheet', WrittenFormat> {
  // Carries the unfinished edit from `open` to `opened`: it can be typed again only once the
  // workbook is on the screen. Each `open` sets it anew, so a draft of an earlier record doesn't
  // linger.
  let draft: RecordOf<'sheet'>['editDraft']
  return {
    kind: 'sheet',
    untitled: 'Nomsiz jadval',
    missing: 'Jadval topilmadi',
    newLabel: 'Yangi jadval',

    // `wbs` goes before the older `wb`, and without both the workbook is blank. `lookThrough` is
    // awaited before the screen gets the workbook, so nothing is drawn from one that hasn't been
    // gone through.
    async open({ wbs, wb, editDraft }) {
      draft = editDraft
      const stored = wbs && (await openStored(wbs, name => partsBeside(wbs).get(name)?.()))
      const workbook = wholeWorkbook(stored ?? wb ?? newWorkbook())
      await lookThrough(workbook)
      screen.open(workbook)
    },
    opened() {
      if (draft) recoverEdit(screen, draft)
      const id = new URLSearchParams(location.search).get('id')
      // The names of the texts that the workbook uses now are the ones to keep; the other parts
      // stored under this id can go. A failure here only leaves a warning, as the workbook is open
      // already.
      const { texts } = storedWorkbook(screen.snapshot())
      if (id) dropUnusedParts(id, texts.keys()).catch(console.warn)
    },
    // Takes the cells and the open edit together. An edit in progress isn't committed: its text
    // goes into `editDraft` beside the cells, and without a target the draft is emptied.
    content() {
      const { target, text } = screen.edit
      const { workbook, texts } = storedWorkbook(screen.snapshot())
      return {
        wbs: withParts(workbook, texts),
        wb: undefined,
        editDraft: target && { sheet: target.sheet, r: target.r, c: target.c, v: text },
      }
    },
    onChange: listener => screen.on('change', listener),
    // During an edit the focus belongs to its field; giving it to the grid would take the keyboard
    // away from the text being typed.
    focus: () => (screen.edit.open ? screen.edit.field.focus() : screen.focus()),
    isTyping: () => screen.edit.open !== null,
    commit: () => screen.edit.commit(),
    template: workbookTemplate,
    read: readFile,
    // Takes the macros from the workbook on the screen, so the one from this record must have been
    // opened before.
    notices: record => noticesOf(record, screen.workbook),

    ext: 'xlsx',
    own: ['xlsx', 'xlsm'],
    fuller: { csv: 'xlsx', tsv: 'xlsx' },
    written: WRITTEN,
    saveExt: record => saveExt(screen.workbook, record),
    write: ext => writeFile(screen, ext),
    // Asked for as a function, since the row for macros depends on the workbook that is open at
    // the time.
    formats: () => [
      { saveAs: 'xlsx', icon: 'saveas', label: 'Excel jadvali sifatida (.xlsx)' },
      ...(screen.workbook.keep?.vba ? [withMacros] : []),
      { saveAs: 'xltx', icon: 'saveas', label: 'Excel andozasi sifatida (.xltx)' },
      { saveAs: 'csv', icon: 'csv', label: 'CSV sifatida' },
      'exportPdf',
    ],
    apart: ['print', 'pageSetup'],
    opens: TABLES,

    // One snapshot serves both the count and the data, so the label fits what is kept.
    snapshot() {
      const snapshot = screen.snapshot()
      const { sheets } = snapshot
      const cells = sheets.reduce((sum, state) => sum + filledIn(state), 0)
      const label = _t('{cells} katak, {sheets} varaq', { cells, sheets: sheets.length })
      return { data: versionOf(snapshot), label }
    },
    // Makes a version from a record without opening it on the screen. A record with no `wbs` gives
    // its `wb` as plain JSON, or a blank workbook if it has neither, and such a version has no
    // parts beside it.
    versionOf({ wbs, wb = newWorkbook() }) {
      if (!wbs) return { data: { wb: JSON.stringify(wb), cur: wb.active } satisfies VersionData, label: '' }
      return { data: asVersion(wbs, partsBeside(wbs)), label: '' }
    },
    async restore(data, record) {
      // Read in full before the screen is touched: a version that can't be read leaves the
      // workbook and its undo history alone.
      const workbook = await workbookOf(data, record)
      screen.checkpoint()
      screen.replace(workbook)
    },
    preview: async (data, record) => versionPreview(await workbookOf(data, record)),
  }
}

const withMacros: SaveRow<WrittenFormat> = {
  saveAs: 'xlsm',
  icon: 'saveas',
  label: 'Makrosli Excel jadvali sifatida (.xlsm)',
}

/** Whether nothing would be added to a formula when it is written. */
function isWhole(text: string): boolean {
  // Compares lengths only. If a formula typed with 6 characters comes back from `normalizeInput`
  // with 7, something was added and it isn't whole. Text that is no formula always is.
  try {
    return !isFormula(text) || rawForEdit(normalizeInput(text)).length === text.length
  } catch {
    // What can't be read isn't whole.
    return false
  }
}

/** What was being typed when the page went away. What the cell says already needs no recovery. */
function recoverEdit(
  screen: SheetScreen,
  { sheet, r, c, v }: NonNullable<RecordOf<'sheet'>['editDraft']>,
): void {
  // The sheet of the draft may be gone from the workbook; then the draft is dropped without a
  // word.
  const owner = screen.workbook.sheets[sheet]
  if (!owner || rawForEdit(cellAt(owner, r, c)) === v) return
  // The sheet has to be in front before `goTo`, which is given only a row and a column. After that
  // a whole text is written to the cell, and one that isn't whole, or that `write` turns down,
  // opens the edit again with `v` in it.
  if (sheet !== screen.current) screen.showSheet(sheet)
  screen.goTo({ r, c })
  // A formula that was not finished goes on being typed.
  if (!isWhole(v) || !screen.edit.write({ r, c }, v)) screen.edit.start(v)
  toast(_t('Tugallanmagan katak tahriri tiklandi: {cell}', { cell: addr(r, c) }), 3500)
}
