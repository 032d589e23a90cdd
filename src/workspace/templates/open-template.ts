// An editor's way to the template that its page's address names with `tpl`: one of the built-in ones by its key, or an
// official paper by "n:" and its id.
import { newSheet } from '../../sheet/model/workbook'
import { loadScriptOnce } from '../../shell/start/load-script'
import { published } from '../../shell/start/publish'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { KelvaraNamuna } from '../official/loader'
import type { TemplateRecord } from '../official/records'
import type { DocumentTemplate, Templates, WorkbookTemplate } from './templates'

/** A copy of the document template; undefined when the address names none. */
export const documentTemplate = (): Promise<DocumentTemplate | undefined> =>
  find('docs', (key, record) =>
    record.kind === 'doc'
      ? { key, title: record.name, html: record.doc, settings: record.settings }
      : undefined,
  )

/** A copy of the workbook template; undefined when the address names none. */
export const workbookTemplate = (): Promise<WorkbookTemplate | undefined> =>
  find('sheets', (key, record) => {
    if (record.kind !== 'sheet' || !record.wb?.sheets?.length) return undefined
    const sheets = record.wb.sheets.map(sheet => ({ ...newSheet(sheet.name), ...sheet }))
    return { key, title: record.name, wb: { ...record.wb, sheets } }
  })

async function find<List extends keyof Templates>(
  list: List,
  fromOfficial: (key: string, record: TemplateRecord) => Templates[List][number] | undefined,
): Promise<Templates[List][number] | undefined> {
  const key = new URLSearchParams(location.search).get('tpl')
  if (!key) return undefined
  try {
    const id = KelvaraNamuna.id(key)
    if (!id) return structuredClone((await builtIn())?.[list].find(template => template.key === key))
    const template = fromOfficial(key, await KelvaraNamuna.load(id))
    if (!template) throw new Error(`${id} is a paper for another editor`)
    return template
  } catch (error) {
    console.warn('The template is missing', error)
    toast(_t('Namunani ochib boʻlmadi — internetga ulanib, qayta urinib koʻring.'), 5000)
    return undefined
  }
}

async function builtIn(): Promise<Templates | undefined> {
  if (!published('TEMPLATES')) await loadScriptOnce('scripts/templates.js')
  return published('TEMPLATES')
}
