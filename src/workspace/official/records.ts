// What one official paper is when it reaches an editor, and what the home screen knows of all of them. Both travel
// as data scripts beside the pages, so they are plain data that goes through JSON unchanged.

import type { PageSettings } from '../../richtext/model/page-settings'
import type { SheetModel } from '../../workbook/workbook'

export type PaperKind = 'doc' | 'sheet' | 'slides'

export interface DocumentRecord {
  kind: 'doc'
  /** The title in the gallery and the name of the new document. */
  name: string
  doc: string
  settings: Pick<PageSettings, 'size' | 'orient' | 'margins' | 'font' | 'fontSize'>
}

export type PaperSheet = Pick<
  SheetModel,
  'name' | 'cells' | 'colW' | 'rowH' | 'merges' | 'freezeR' | 'freezeC' | 'print'
>

export interface WorkbookRecord {
  kind: 'sheet'
  name: string
  wb: { sheets: PaperSheet[]; active: number }
}

export interface SlideDescription {
  layout: 'title' | 'content' | 'two' | 'titleOnly' | 'section'
  /** One item for each placeholder of the layout: a text, or the lines of a list. */
  t: (string | string[])[]
  list?: 'number'
  table?: string[][]
  chart?: true
  /** What stands on its chart: the words of the interface may be those of another language. */
  labels?: { cats: string[]; series: string[] }
}

export interface DeckRecord {
  kind: 'slides'
  name: string
  deck: { title: string; theme: string; slides: SlideDescription[] }
}

export type TemplateRecord = DocumentRecord | WorkbookRecord | DeckRecord

/** Papers by their id, as their authors write them. */
export type Papers = Readonly<Record<string, TemplateRecord>>

/** The languages of the papers, which are not those of the interface. */
export type PaperLanguage = 'uz' | 'uz-cyrl' | 'ru'

/** The last field names the paper's page on the maker's site. */
export type CatalogueItem = readonly [
  id: string,
  kind: PaperKind,
  category: string,
  title: string,
  slug?: string,
]

export interface TemplateCatalogue {
  cats: Readonly<Record<PaperLanguage, readonly (readonly [key: string, name: string])[]>>
  items: Readonly<Record<PaperLanguage, readonly CatalogueItem[]>>
}
