// The record of the workbook: written whole when the autosave engine says so, with what a version keeps of it.
import { _t } from '../../shell/texts/translate'
import { $ } from '../../shell/ui/dom'
import { attachAutosave } from '../../workspace/autosave/attach'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { writtenByItself } from '../../workspace/files/saving'
import { showRecordInAddress } from '../../workspace/store/address'
import { Store } from '../../workspace/store/documents'
import type { DocRecord } from '../../workspace/store/types'
import type { Workbook } from '../model/workbook'
import type { SheetScreen } from '../screen/screen'
import { versionPreview } from './version-preview'
import { docName } from './workbook-name'
import { writeFile } from './write-file'

/** What a version of a workbook keeps. */
interface VersionData {
  wb: string
  /**
   * A version without it counts as 0, so it is restored and previewed with its first sheet in
   * front.
   */
  cur?: number
}

/**
 * The record is made on the first write and stays on the screen, so later writes go on under the
 * same id. `stamp` runs once the fields are set and before the record is stored, so what it
 * changes is stored with them.
 */
async function writeRecord(screen: SheetScreen, stamp: (record: DocRecord) => void): Promise<void> {
  const record: DocRecord = (screen.record ??= { id: Store.newId(), type: 'sheet', handle: null })
  const { target, text } = screen.edit
  record.name = docName()
  record.updated = Date.now()
  record.wbs = screen.snapshot() as DocRecord['wbs']
  record.editDraft = target && { sheet: target.sheet, r: target.r, c: target.c, v: text }
  // `wbs` has taken the place of both. Opening looks at `importData` first, so a leftover one
  // would have the picked file read again instead of the cells saved here.
  delete record.wb
  delete record.importData
  stamp(record)
  await Store.put(record)
  // Comes after the put, so that a failed write leaves the address as it was.
  showRecordInAddress(record.id)
}

export function attachRecord(screen: SheetScreen): AutosaveHandle {
  const autosave = attachAutosave({
    kind: 'sheet',
    ext: 'xlsx',
    getRec: () => screen.record,
    // `autosave` is looked up when this runs: the constant has no value until `attachAutosave` has
    // returned.
    writeLocal: () => writeRecord(screen, autosave.stamp),
    buildFile: async () => writtenByItself(screen.record, await writeFile(screen, 'xlsx')),
    fileName: () => `${docName()}.xlsx`,
    snapshot: () => ({
      data: { wb: JSON.stringify(screen.workbook), cur: screen.current } satisfies VersionData,
      label: _t('{cells} katak, {sheets} varaq', {
        cells: filledCount(screen.workbook),
        sheets: screen.workbook.sheets.length,
      }),
    }),
    restore(data) {
      const { wb, cur = 0 } = data as VersionData
      // Taken while the screen still holds the workbook that is about to be replaced.
      screen.checkpoint()
      screen.replace({ ...(JSON.parse(wb) as Workbook), active: cur })
    },
    preview(data) {
      const { wb, cur = 0 } = data as VersionData
      return versionPreview({ ...(JSON.parse(wb) as Workbook), active: cur })
    },
    setStatus: showStatus,
    beforeFinish() {
      screen.edit.commit()
    },
  })
  screen.on('change', autosave.touch)
  // The record keeps what is being typed; it lets go of it when the edit ends.
  screen.on('typing', () => screen.edit.open && autosave.touchLocal())
  // An edit that ends without a draft in the record needs no write here.
  screen.on('edit', () => !screen.edit.open && screen.record?.editDraft && autosave.touchLocal())
  // Asking has an effect: while the workbook is read-only, each call touches the autosave, too.
  screen.hooks.readOnly = () => {
    if (autosave.readOnly) autosave.touch()
    return autosave.readOnly
  }
  return autosave
}

export function showStatus(text: string): void {
  const status = $('#saveStatus')
  if (status) status.textContent = text
}

/**
 * A cell with an empty or absent `v` isn't counted. Sheets with 3 and 2 filled cells give 5.
 */
function filledCount({ sheets }: Workbook): number {
  let count = 0
  for (const { cells } of sheets) for (const key in cells) if (cells[key]?.v) count++
  return count
}
