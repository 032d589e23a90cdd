// The workbook and its record: read when the page opens, written when the autosave engine says so.
import { _t, localName } from '../../shell/texts/translate'
import { $, need } from '../../shell/ui/dom'
import { toast } from '../../shell/ui/toast'
import { attachAutosave } from '../../workspace/autosave/attach'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { showRecordInAddress } from '../../workspace/store/address'
import { Store } from '../../workspace/store/documents'
import type { DocRecord } from '../../workspace/store/types'
import { workbookTemplate } from '../../workspace/templates/open-template'
import type { Workbook } from '../model/workbook'
import type { SheetScreen } from './screen'

/** What a version of a workbook keeps. */
interface VersionData {
  wb: string
  cur?: number
}

/** The name in the title bar. */
export const docName = (): string => $<HTMLInputElement>('#docName')?.value.trim() || _t('Nomsiz jadval')

async function writeRecord(screen: SheetScreen, stamp: (record: DocRecord) => void): Promise<void> {
  const record: DocRecord = (screen.record ??= { id: Store.newId(), type: 'sheet', handle: null })
  const { target, text } = screen.edit
  record.name = docName()
  record.updated = Date.now()
  record.wbs = screen.snapshot() as DocRecord['wbs']
  record.editDraft = target && { sheet: target.sheet, r: target.r, c: target.c, v: text }
  delete record.wb
  delete record.importData
  stamp(record)
  await Store.put(record)
  showRecordInAddress(record.id)
}

/** Attaches autosave to the screen; `buildFile` makes the workbook's file. */
export function attachRecord(screen: SheetScreen, buildFile: () => Promise<Blob>): AutosaveHandle {
  const status = $('#saveStatus')
  const autosave = attachAutosave({
    kind: 'sheet',
    ext: 'xlsx',
    getRec: () => screen.record,
    writeLocal: () => writeRecord(screen, autosave.stamp),
    buildFile,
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
      screen.checkpoint()
      screen.replace({ ...(JSON.parse(wb) as Workbook), active: cur })
    },
    preview: data => previewText(data as VersionData),
    setStatus(text) {
      if (status) status.textContent = text
    },
    beforeFinish() {
      screen.edit.commit()
    },
  })
  screen.on('change', autosave.touch)
  // The record keeps what is being typed; it lets go of it when the edit ends.
  screen.on('typing', () => screen.edit.open && autosave.touchLocal())
  screen.on('edit', () => !screen.edit.open && screen.record?.editDraft && autosave.touchLocal())
  screen.hooks.readOnly = () => {
    if (autosave.readOnly) autosave.touch()
    return autosave.readOnly
  }
  return autosave
}

function filledCount({ sheets }: Workbook): number {
  let count = 0
  for (const { cells } of sheets) for (const key in cells) if (cells[key]?.v) count++
  return count
}

function previewText({ wb }: VersionData): HTMLElement {
  const box = document.createElement('pre')
  box.textContent = (JSON.parse(wb) as Workbook).sheets.map(sheet => sheet.name).join('\n')
  return box
}

/** Opens the record or the template that the page's address names, or a new workbook. */
export async function openRecord(
  screen: SheetScreen,
  autosave: AutosaveHandle,
  appName: string,
): Promise<void> {
  const id = new URLSearchParams(location.search).get('id')
  if (id) screen.record = await Store.get(id)
  if (id && !screen.record) toast(_t('Jadval topilmadi'))
  const template = id ? undefined : await workbookTemplate()
  const name = need<HTMLInputElement>('#docName')
  name.value = template?.title ?? localName(screen.record?.name, 'Nomsiz jadval')
  const showTitle = () => {
    document.title = `${docName()} — ${appName}`
  }
  showTitle()
  name.addEventListener('change', () => {
    showTitle()
    autosave.touch()
  })
  name.addEventListener('keydown', event => {
    if (event.key === 'Enter' && !event.isComposing) screen.focus()
  })
  const { wbs, wb } = screen.record ?? {}
  screen.open(wbs ?? (wb as Workbook | undefined) ?? template?.wb ?? screen.workbook)
  if (template) autosave.touch()
  // Behind the curtain nothing takes the focus; it lifts once the page's script has run.
  setTimeout(() => screen.focus())
  await autosave.init()
}
