// The template that a page's address names with `tpl`: one of the built-in ones by its key, or an official paper by "n:"
// and its id.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { KelvaraNamuna } from '../official/loader'
import type { TemplateRecord } from '../official/records'

/** Undefined when the address names none; the user knows why when it can't be had. */
export async function findTemplate<Template>(
  builtIn: (key: string) => Template | undefined | Promise<Template | undefined>,
  fromOfficial: (key: string, record: TemplateRecord) => Template | undefined | Promise<Template | undefined>,
): Promise<Template | undefined> {
  const key = new URLSearchParams(location.search).get('tpl')
  if (!key) return undefined
  try {
    const id = KelvaraNamuna.id(key)
    if (!id) return await builtIn(key)
    const template = await fromOfficial(key, await KelvaraNamuna.load(id))
    if (!template) throw new Error(`${id} is a paper for another editor`)
    return template
  } catch (error) {
    console.warn('The template is missing', error)
    toast(_t('Namunani ochib boʻlmadi — internetga ulanib, qayta urinib koʻring.'), 5000)
    return undefined
  }
}
