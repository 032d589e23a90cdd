// An editor's way to the template that its page's address names with `tpl`.
import { loadScriptOnce } from '../../shell/start/load-script'
import { published } from '../../shell/start/publish'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { DocumentTemplate, Templates, WorkbookTemplate } from './templates'

/** A copy of the document template; undefined when the address names none. */
export const documentTemplate = (): Promise<DocumentTemplate | undefined> => find('docs')

/** A copy of the workbook template; undefined when the address names none. */
export const workbookTemplate = (): Promise<WorkbookTemplate | undefined> => find('sheets')

async function find<List extends keyof Templates>(list: List): Promise<Templates[List][number] | undefined> {
  const key = new URLSearchParams(location.search).get('tpl')
  if (!key) return undefined
  const templates = await load()
  return structuredClone(templates?.[list].find(template => template.key === key))
}

async function load(): Promise<Templates | undefined> {
  try {
    if (!published('TEMPLATES')) await loadScriptOnce('scripts/templates.js')
  } catch (error) {
    console.warn('The templates are missing', error)
    toast(_t('Namunani ochib boʻlmadi — internetga ulanib, qayta urinib koʻring.'), 5000)
  }
  return published('TEMPLATES')
}
