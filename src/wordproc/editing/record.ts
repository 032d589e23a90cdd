// The document and its record: read when the page opens, written when the autosave engine says so.
import { _t, localName } from '../../shell/texts/translate'
import { $, $$, h } from '../../shell/ui/dom'
import { fontStack } from '../../shell/ui/fonts'
import { toast } from '../../shell/ui/toast'
import { attachAutosave } from '../../workspace/autosave/attach'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { showRecordInAddress } from '../../workspace/store/address'
import { Store } from '../../workspace/store/documents'
import type { DocRecord } from '../../workspace/store/types'
import { documentTemplate } from '../../workspace/templates/open-template'
import { freshSettings, type PageSettings } from '../model/page-settings'
import type { Editor } from './editor'
import { showText } from './states'
import { wordCount } from './words'

/** What a version of a document keeps. */
interface VersionData {
  html?: string
  settings?: Partial<PageSettings>
}

/** The name in the title bar. */
export const docName = (): string => $<HTMLInputElement>('#docName')?.value.trim() || _t('Nomsiz hujjat')

/** Writes the document whole; `stamp` marks the record right before it is stored. */
export async function writeRecord(editor: Editor, stamp: (record: DocRecord) => void): Promise<void> {
  const record: DocRecord = (editor.record ??= { id: Store.newId(), type: 'doc', handle: null })
  record.name = docName()
  record.updated = Date.now()
  record.html = editor.html()
  record.settings = editor.settings
  delete record.importData
  stamp(record)
  await Store.put(record)
  showRecordInAddress(record.id)
}

/** Attaches autosave to the editor; `buildFile` makes the document's file. */
export function attachRecord(editor: Editor, buildFile: () => Promise<Blob>): AutosaveHandle {
  const autosave = attachAutosave({
    kind: 'doc',
    ext: 'docx',
    getRec: () => editor.record,
    writeLocal: () => writeRecord(editor, autosave.stamp),
    buildFile,
    fileName: () => `${docName()}.docx`,
    snapshot: () => ({
      data: { html: editor.html(), settings: structuredClone(editor.settings) },
      label: _t('{n} soʻz', { n: wordCount(editor).words }),
    }),
    restore(data) {
      const { html, settings } = data as VersionData
      editor.checkpoint()
      editor.root.innerHTML = html || '<p><br></p>'
      editor.settings = { ...editor.settings, ...structuredClone(settings) }
      editor.settingsChanged()
      editor.changed()
    },
    preview: data => previewPage(data as VersionData),
    setStatus: text => showText('saveStatus', text),
    setReadOnly(readOnly) {
      editor.root.contentEditable = `${!readOnly}`
    },
  })
  editor.on('change', autosave.touch)
  return autosave
}

/** The name in the title bar: a new one is a change of the document, Enter goes on to the text. */
export function startDocName(editor: Editor, appName: string): void {
  const field = $<HTMLInputElement>('#docName')
  field?.addEventListener('change', () => {
    showTitle(appName)
    editor.changed()
  })
  field?.addEventListener('keydown', event => {
    if (event.key !== 'Enter') return
    event.preventDefault()
    editor.restoreSel()
  })
}

const showTitle = (appName: string) => {
  document.title = `${docName()} — ${appName}`
}

function previewPage({ html = '', settings }: VersionData): HTMLElement {
  const { font, fontSize } = { ...freshSettings(), ...settings }
  const page = h('div', {
    class: 'page',
    html,
    style: { fontFamily: fontStack(font), fontSize: `${fontSize}pt` },
  })
  for (const element of $$('[contenteditable]', page)) element.removeAttribute('contenteditable')
  return h('div', { class: 'version-preview' }, page)
}

/** Opens the record or the template that the page's address names, or a blank document. */
export async function openRecord(editor: Editor, autosave: AutosaveHandle, appName: string): Promise<void> {
  const id = new URLSearchParams(location.search).get('id')
  if (id) editor.record = await Store.get(id)
  if (id && !editor.record) toast(_t('Hujjat topilmadi'))
  const template = id ? undefined : await documentTemplate()
  const name = $<HTMLInputElement>('#docName')
  if (name) name.value = template?.title ?? localName(editor.record?.name, 'Nomsiz hujjat')
  showTitle(appName)
  const { html = '', settings } = template ?? editor.record ?? {}
  editor.open(html, { ...freshSettings(), ...settings })
  if (template) autosave.touch()
  // Behind the curtain nothing takes the focus; it lifts once the page's script has run.
  setTimeout(placeCaret, 0, editor)
  await autosave.init()
}

function placeCaret(editor: Editor): void {
  const range = document.createRange()
  range.setStart(editor.root.firstElementChild ?? editor.root, 0)
  editor.lastRange = range
  editor.restoreSel()
  editor.showStates(true)
}
