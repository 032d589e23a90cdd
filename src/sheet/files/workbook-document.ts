// The workbook as a document of the workspace: how it stands in its record, comes from files and goes to them.
import type { DocumentKind, SaveRow } from '../../editor/document/kind'
import { addr } from '../../formula/addresses'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { SHEET_EXT } from '../../workspace/files/file-types'
import type { RecordOf } from '../../workspace/store/types'
import { workbookTemplate } from '../../workspace/templates/open-template'
import { cellAt, isFormula } from '../model/cells'
import { normalizeInput, rawForEdit } from '../model/values/typed-input'
import { newWorkbook } from '../model/whole-workbook'
import type { Workbook } from '../model/workbook'
import type { SheetScreen } from '../screen/screen'
import { noticesOf, readFile } from './read-file'
import { versionPreview } from './version-preview'
import { saveExt, type WrittenFormat, writeFile } from './write-file'

/** What holds a table besides workbook files. Two of the types are only known by their content. */
const TABLES = [...SHEET_EXT.filter(ext => ext !== 'xmlss' && ext !== 'xlshtml'), 'xml', 'txt', 'html', 'htm']

/** What a version of a workbook keeps. */
interface VersionData {
  wb: string
  cur?: number
}

const workbookOf = (version: unknown): Workbook => {
  const { wb, cur = 0 } = version as VersionData
  return { ...(JSON.parse(wb) as Workbook), active: cur }
}

export function workbookDocument(screen: SheetScreen): DocumentKind<'sheet', WrittenFormat> {
  let draft: RecordOf<'sheet'>['editDraft']
  return {
    kind: 'sheet',
    untitled: 'Nomsiz jadval',
    missing: 'Jadval topilmadi',
    newLabel: 'Yangi jadval',

    open({ wbs, wb, editDraft }) {
      draft = editDraft
      screen.open(wbs ?? wb ?? newWorkbook())
    },
    opened: () => draft && recoverEdit(screen, draft),
    content() {
      const { target, text } = screen.edit
      return {
        wbs: screen.snapshot(),
        wb: undefined,
        editDraft: target && { sheet: target.sheet, r: target.r, c: target.c, v: text },
      }
    },
    onChange: listener => screen.on('change', listener),
    focus: () => (screen.edit.open ? screen.edit.field.focus() : screen.focus()),
    isTyping: () => screen.edit.open !== null,
    commit: () => screen.edit.commit(),
    template: workbookTemplate,
    read: readFile,
    notices: record => noticesOf(record, screen.workbook),

    ext: 'xlsx',
    own: ['xlsx', 'xlsm'],
    saveExt: record => saveExt(screen.workbook, record),
    write: ext => writeFile(screen, ext),
    formats: () => [
      { saveAs: 'xlsx', icon: 'saveas', label: 'Excel jadvali sifatida (.xlsx)' },
      ...(screen.workbook.keep?.vba ? [withMacros] : []),
      { saveAs: 'xltx', icon: 'saveas', label: 'Excel andozasi sifatida (.xltx)' },
      { saveAs: 'csv', icon: 'csv', label: 'CSV sifatida' },
      'exportPdf',
    ],
    apart: ['print', 'pageSetup'],
    opens: TABLES,

    snapshot: () => ({
      data: { wb: JSON.stringify(screen.workbook), cur: screen.current } satisfies VersionData,
      label: _t('{cells} katak, {sheets} varaq', {
        cells: filledCount(screen.workbook),
        sheets: screen.workbook.sheets.length,
      }),
    }),
    restore(data) {
      screen.checkpoint()
      screen.replace(workbookOf(data))
    },
    preview: data => versionPreview(workbookOf(data)),
  }
}

const withMacros: SaveRow<WrittenFormat> = {
  saveAs: 'xlsm',
  icon: 'saveas',
  label: 'Makrosli Excel jadvali sifatida (.xlsm)',
}

function filledCount({ sheets }: Workbook): number {
  let count = 0
  for (const { cells } of sheets) for (const key in cells) if (cells[key]?.v) count++
  return count
}

/** Whether nothing would be added to a formula when it is written. */
function isWhole(text: string): boolean {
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
  const owner = screen.workbook.sheets[sheet]
  if (!owner || rawForEdit(cellAt(owner, r, c)) === v) return
  if (sheet !== screen.current) screen.showSheet(sheet)
  screen.goTo({ r, c })
  // A formula that was not finished goes on being typed.
  if (!isWhole(v) || !screen.edit.write({ r, c }, v)) screen.edit.start(v)
  toast(_t('Tugallanmagan katak tahriri tiklandi: {cell}', { cell: addr(r, c) }), 3500)
}
