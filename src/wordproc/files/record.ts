// The record of the document: written whole when the autosave engine says so, with what a version keeps of it.

import { wordCount } from '../../richtext/selection/words'
import { showText } from '../../shell/frame/status-bar'
import { _t } from '../../shell/texts/translate'
import { $$, h } from '../../shell/ui/dom'
import { fontStack } from '../../shell/ui/fonts'
import { attachAutosave } from '../../workspace/autosave/attach'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { writtenByItself } from '../../workspace/files/saving'
import { showRecordInAddress } from '../../workspace/store/address'
import { Store } from '../../workspace/store/documents'
import type { RecordOf } from '../../workspace/store/types'
import type { Editor } from '../editing/editor'
import { freshSettings, type PageSettings } from '../model/page-settings'
import { docName } from './document-name'
import { writeFile } from './write-file'

/** What a version of a document keeps. */
interface VersionData {
  html?: string
  settings?: Partial<PageSettings>
}

/** Writes the document whole; `stamp` marks the record right before it is stored. */
async function writeRecord(editor: Editor, stamp: (record: RecordOf<'doc'>) => void): Promise<void> {
  // The first write makes the record and hangs it on the editor; later writes find it there, so
  // the document keeps one id however often it is stored.
  const record: RecordOf<'doc'> = (editor.record ??= { id: Store.newId(), type: 'doc', handle: null })
  // From here to the call of the store nothing waits, so name, time, markup and settings all
  // belong to the same moment.
  record.name = docName()
  record.updated = Date.now()
  record.html = editor.html()
  record.settings = editor.settings
  delete record.importData
  stamp(record)
  await Store.put(record)
  // Comes after the waiting: if the store fails, the address doesn't name a record that was never
  // written.
  showRecordInAddress(record.id)
}

export function attachRecord(editor: Editor): AutosaveHandle {
  const autosave = attachAutosave({
    kind: 'doc',
    ext: 'docx',
    getRec: () => editor.record,
    // `autosave.stamp` is looked up when a write happens, not while this object is built. The
    // constant has no value until attachAutosave has returned, so a write from within that call
    // would throw.
    writeLocal: () => writeRecord(editor, autosave.stamp),
    buildFile: async () => writtenByItself(editor.record, await writeFile(editor, 'docx')),
    fileName: () => `${docName()}.docx`,
    // Settings are cloned, since the editor goes on using its own object and a kept version must
    // not change with it.
    snapshot: () => ({
      data: { html: editor.html(), settings: structuredClone(editor.settings) },
      label: _t('{n} soʻz', { n: wordCount(editor).words }),
    }),
    restore(data) {
      const { html, settings } = data as VersionData
      // Must stand before the markup is replaced, while the editor still holds the text that is
      // being given up.
      editor.checkpoint()
      editor.root.innerHTML = html || '<p><br></p>'
      // What the version doesn't hold stays as it is in the editor; without any settings the
      // spread adds nothing.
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

function previewPage({ html = '', settings }: VersionData): HTMLElement {
  const { font, fontSize } = { ...freshSettings(), ...settings }
  const page = h('div', {
    class: 'page',
    html,
    style: { fontFamily: fontStack(font), fontSize: `${fontSize}pt` },
  })
  // An element with its own contenteditable="true" could be typed into even here, so the attribute
  // goes from all of them.
  for (const element of $$('[contenteditable]', page)) element.removeAttribute('contenteditable')
  return h('div', { class: 'version-preview' }, page)
}
