// The document and its files: commands, the File menu, and what shells and the phone's bars call.
import { about } from '../../shell/frame/about/about'
import { backstage, type FileMenuItem } from '../../shell/frame/file-menu'
import { showText } from '../../shell/frame/status-bar'
import { native } from '../../shell/start/native'
import { publish } from '../../shell/start/publish'
import { _t } from '../../shell/texts/translate'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { openFile } from '../../workspace/files/file-io'
import { DOC_EXT } from '../../workspace/files/file-types'
import { importAndOpen } from '../../workspace/files/import-open'
import { createSaving } from '../../workspace/files/saving'
import { openableExtensions } from '../../workspace/files/screens'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import type { Printing } from '../layout/sheets/print'
import { docName, showName } from './document-name'
import { createPrintingOut } from './print-document'
import { saveExt, type WrittenFormat, writeFile } from './write-file'

/** Gives the commands of files and the entries of the File menu. */
export function startFiles(
  editor: Editor,
  autosave: AutosaveHandle,
  printing: Printing,
): { commands: CommandTable; showMenu: () => void } {
  const { save, saveAs } = createSaving<WrittenFormat>({
    autosave,
    // The record is asked for at each use, not handed over once: the editor may have none yet when
    // this runs, and gets it later.
    getRec: () => editor.record,
    onChange: listener => editor.on('change', listener),
    name: docName,
    showName,
    showStatus: text => showText('saveStatus', text),
    // Worked out from the record as it is at the moment of saving: "rtf" stays "rtf", kept macros
    // give "docm" unless the document already has a docx file of its own, and the rest gives
    // "docx".
    saveExt: () => saveExt(editor.record),
    own: ['docx', 'docm', 'rtf'],
    write: ext => writeFile(editor, ext),
  })
  const { print, exportPdf, sharePdf } = createPrintingOut(editor, printing)
  const go = autosave.navigate

  const newDocument = () => {
    // A shell has one window; a browser keeps this document open beside the new one.
    if (native()) void go('doc.html?new=1')
    else window.open('doc.html?new=1', '_blank')
  }
  const open = async () => {
    // The file is chosen first; importing then gets `go`, so leaving this page runs through the
    // autosave engine's own navigation.
    await importAndOpen(await openFile(openableExtensions([...DOC_EXT, 'xml'])), go)
  }

  // A function rather than a fixed list, because the entry for macros depends on `keep` in the
  // record, which can change while the document is open.
  const menuItems = (): FileMenuItem[] => [
    { icon: 'newfile', label: _t('Yangi hujjat'), hint: 'Ctrl+N', action: newDocument },
    { icon: 'folder', label: _t('Ochish'), hint: 'Ctrl+O', action: open },
    { header: _t('Saqlash') },
    { icon: 'save', label: _t('Saqlash'), hint: 'Ctrl+S', action: save },
    { icon: 'saveas', label: _t('Word hujjati sifatida (.docx)'), action: () => saveAs('docx') },
    ...(editor.record?.keep
      ? [
          {
            icon: 'saveas',
            label: _t('Makrosli Word hujjati sifatida (.docm)'),
            // Offered only while the record keeps macros; without them the spread above adds no
            // entry.
            action: () => saveAs('docm'),
          },
        ]
      : []),
    { icon: 'saveas', label: _t('Word andozasi sifatida (.dotx)'), action: () => saveAs('dotx') },
    { icon: 'pdf', label: _t('PDF sifatida'), action: exportPdf },
    { icon: 'html', label: _t('Veb sahifa (.html)'), action: () => saveAs('html') },
    { icon: 'txt', label: _t('RTF hujjat (.rtf)'), action: () => saveAs('rtf') },
    { icon: 'txt', label: _t('Oddiy matn (.txt)'), action: () => saveAs('txt') },
    { icon: 'undo', label: _t('Versiyalar tarixi'), action: autosave.showVersions },
    '-',
    { icon: 'print', label: _t('Chop etish'), hint: 'Ctrl+P', action: print },
    '-',
    { icon: 'home', label: _t('Bosh sahifa'), action: () => go('index.html') },
    { icon: 'info', label: _t('Dastur haqida'), action: about },
  ]

  // These names are called from outside the module, so renaming one breaks its callers without an
  // error from the type checker here.
  publish({
    // Sharing gives a docx whatever format the document's own file has, and the name gets the same
    // ending.
    KelvaraShare: async () => ({ name: `${docName()}.docx`, blob: (await writeFile(editor, 'docx')).blob }),
    // The caller passes no format; it is the one that plain saving would take, worked out at the
    // call. A record with macros and no file handle, for example, gives "docm".
    KelvaraSaveAs: () => saveAs(saveExt(editor.record)),
    KelvaraSharePdf: sharePdf,
  })
  return {
    commands: { save, open, newDocument, print, about: () => void about() },
    // The entries are built anew at each opening of the menu, so they match the record of that
    // moment.
    showMenu: () => backstage({ items: menuItems() }),
  }
}
