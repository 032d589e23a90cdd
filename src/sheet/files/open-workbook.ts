// The opening road: the workbook that the page's address names, read from its record, from a file that was just
// picked, or from a template; else a blank one. A file that can't be read leaves its record as it was.
import { addr } from '../../formula/addresses'
import { setFormatBadge } from '../../shell/frame/chrome/format-badge'
import { openFailed } from '../../shell/frame/open-failed'
import type { Failure } from '../../shell/texts/failure'
import { _t, localName } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { importRecord } from '../../workspace/files/import-record'
import { tellWhatIsMissing } from '../../workspace/files/partly-read'
import { Store } from '../../workspace/store/documents'
import type { DocRecord } from '../../workspace/store/types'
import { workbookTemplate } from '../../workspace/templates/open-template'
import { cellAt } from '../model/cells'
import { rawForEdit } from '../model/values/typed-input'
import { newWorkbook } from '../model/whole-workbook'
import type { Workbook } from '../model/workbook'
import type { SheetScreen } from '../screen/screen'
import { readFile, tellAbout, tieToFile } from './read-file'
import { showStatus } from './record'
import { showName } from './workbook-name'
import { saveExt } from './write-file'

export async function openWorkbook(screen: SheetScreen, autosave: AutosaveHandle): Promise<void> {
  const address = new URLSearchParams(location.search)
  const id = address.get('id')
  const record = id ? await Store.get(id) : undefined
  if (id && !record) toast(_t('Jadval topilmadi'))
  const template = id ? undefined : await workbookTemplate()
  if (record?.importData) await importFile(screen, record)
  else {
    screen.record = record
    const { wbs, wb } = record ?? {}
    screen.open(wbs ?? (wb as Workbook | undefined) ?? template?.wb ?? newWorkbook())
  }
  showName(template?.title ?? localName(screen.record?.name, 'Nomsiz jadval'))
  setFormatBadge(saveExt(screen))
  if (address.has('tpl')) autosave.touch()
  if (screen.record && !autosave.bg) tellWhatIsMissing(screen.record)
  // Behind the curtain nothing takes the focus; it lifts once the page's script has run.
  setTimeout(() => screen.focus())
  const draft = screen.record?.editDraft
  await autosave.init()
  if (draft && !autosave.bg && !autosave.readOnly) recoverEdit(screen, draft)
}

/** Opens what the file of a record holds. Else the page has a new workbook, and the user knows why. */
async function importFile(screen: SheetScreen, record: DocRecord): Promise<void> {
  showStatus(_t('Fayl oʻqilmoqda...'))
  try {
    screen.record = await importRecord(record, async () => {
      const read = await readFile(record)
      screen.open(read.workbook)
      return { ...tieToFile(record, read), wbs: screen.snapshot() as DocRecord['wbs'] }
    })
    tellAbout(record.importExt ?? 'xlsx', screen.workbook)
  } catch (error) {
    if (!(error as Failure).quiet) {
      console.warn('The file could not be read', error)
      void openFailed(error)
    }
    screen.open(newWorkbook())
    history.replaceState(null, '', location.pathname)
  } finally {
    showStatus('')
  }
}

/** What was being typed when the page went away. What the cell says already needs no recovery. */
function recoverEdit(screen: SheetScreen, { sheet, r, c, v }: NonNullable<DocRecord['editDraft']>): void {
  const owner = screen.workbook.sheets[sheet]
  if (!owner || rawForEdit(cellAt(owner, r, c)) === v) return
  if (sheet !== screen.current) screen.showSheet(sheet)
  screen.goTo({ r, c })
  // A formula that was not finished goes on being typed.
  if (!screen.edit.write({ r, c }, v)) screen.edit.start(v)
  toast(_t('Tugallanmagan katak tahriri tiklandi: {cell}', { cell: addr(r, c) }), 3500)
}
