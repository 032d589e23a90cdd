// An editor's way to the template that its page's address names with `tpl`: one of the built-in ones by its key, or an
// official paper by "n:" and its id.

import { loadScriptOnce } from '../../shell/base/load-script'
import { published } from '../../shell/base/publish'
import { newSheet } from '../../workbook/workbook'
import { withDayOfMaking } from './day-of-making'
import { findTemplate } from './find-template'
import type { DocumentTemplate, Templates, WorkbookTemplate } from './templates'

/** A copy of the document template; undefined when the address names none. */
export const documentTemplate = (): Promise<DocumentTemplate | undefined> =>
  findTemplate(fromScript('docs'), (key, record) =>
    record.kind === 'doc'
      ? { key, title: record.name, html: record.doc, settings: record.settings }
      : undefined,
  )

/** A copy of the workbook template; undefined when the address names none. */
export async function workbookTemplate(): Promise<WorkbookTemplate | undefined> {
  const template = await findTemplate(fromScript('sheets'), (key, record) => {
    if (record.kind !== 'sheet' || !record.wb?.sheets?.length) return undefined
    const sheets = record.wb.sheets.map(sheet => ({ ...newSheet(sheet.name), ...sheet }))
    return { key, title: record.name, wb: { ...record.wb, sheets } }
  })
  return template && { ...template, wb: withDayOfMaking(template.wb) }
}

const fromScript =
  <List extends keyof Templates>(list: List) =>
  async (key: string): Promise<Templates[List][number] | undefined> =>
    structuredClone((await scriptTemplates())?.[list].find(template => template.key === key))

async function scriptTemplates(): Promise<Templates | undefined> {
  if (!published('TEMPLATES')) await loadScriptOnce('scripts/templates.js')
  return published('TEMPLATES')
}
