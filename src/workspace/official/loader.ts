// The way of an official paper into a page. Each is a data script of its own that runs when the paper is opened; the
// catalogue is another. Scripts, unlike fetched data, also load on pages opened from the disk.
import { loadScriptOnce } from '../../shell/base/load-script'
import { publish, published } from '../../shell/base/publish'
import type { TemplateCatalogue, TemplateRecord } from './records'

type Registry = Record<string, TemplateRecord>

function registry(): Registry {
  const known = published<Registry>('KELVARA_NAMUNA')
  if (known) return known
  const fresh: Registry = {}
  publish({ KELVARA_NAMUNA: fresh })
  return fresh
}

const registered = (id: string): TemplateRecord | undefined =>
  Object.hasOwn(registry(), id) ? registry()[id] : undefined

export const KelvaraNamuna = {
  /** The id in the value of a `tpl` parameter; null when that names no official paper. */
  id(tpl: unknown): string | null {
    const id = /^n:([a-z0-9]+(?:-[a-z0-9]+)*)$/.exec(typeof tpl === 'string' ? tpl : '')?.[1]
    return id && id.length <= 90 ? id : null
  },

  /** A copy of the paper that the caller may change. */
  async load(id: string): Promise<TemplateRecord> {
    if (!registered(id)) await loadScriptOnce(`namunalar/${id}.js`)
    const record = registered(id)
    if (!record) throw new Error(`namuna: ${id}`)
    return JSON.parse(JSON.stringify(record))
  },

  async list(): Promise<Partial<TemplateCatalogue> | undefined> {
    if (!published('KELVARA_NAMUNALAR')) await loadScriptOnce('namunalar/index.js')
    return published('KELVARA_NAMUNALAR')
  },
}
