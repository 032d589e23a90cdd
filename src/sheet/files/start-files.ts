// The workbook and its files: commands, the File menu, and what shells and the phone's bars call.
import { about } from '../../shell/frame/about/about'
import { backstage, type FileMenuItem } from '../../shell/frame/file-menu'
import { native } from '../../shell/start/native'
import { publish } from '../../shell/start/publish'
import { _t } from '../../shell/texts/translate'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { openFile } from '../../workspace/files/file-io'
import { SHEET_EXT } from '../../workspace/files/file-types'
import { importAndOpen } from '../../workspace/files/import-open'
import { createSaving } from '../../workspace/files/saving'
import { openableExtensions } from '../../workspace/files/screens'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { showStatus } from './record'
import { docName, showName } from './workbook-name'
import { saveExt, type WrittenFormat, writeFile } from './write-file'

/** What holds a table besides workbook files. Two of the types are only known by their content. */
const TABLES = [...SHEET_EXT.filter(ext => ext !== 'xmlss' && ext !== 'xlshtml'), 'xml', 'txt', 'html', 'htm']

/** Gives the commands of files and what opens the File menu. */
export function startFiles(
  screen: SheetScreen,
  autosave: AutosaveHandle,
): { commands: CommandTable; showMenu: () => void } {
  // The saving code gets functions rather than values, because the record, the open edit and the
  // workbook on the screen change after this call. It knows nothing of the screen itself.
  const { save, saveAs } = createSaving<WrittenFormat>({
    autosave,
    // Read anew each time: a workbook that was never stored has no record until its first write.
    getRec: () => screen.record,
    onChange: listener => screen.on('change', listener),
    name: docName,
    showName,
    showStatus,
    // Worked out at the moment of saving, so it follows the workbook that is open then.
    saveExt: () => saveExt(screen),
    own: ['xlsx', 'xlsm'],
    write: ext => writeFile(screen, ext),
    commit: () => screen.edit.commit(),
  })
  // Used for going to another page in this window, be it a new workbook, an opened file or the
  // home page, so that the autosave engine takes part in leaving.
  const go = autosave.navigate

  const newFile = () => {
    // A shell has one window; a browser keeps this workbook open beside the new one.
    if (native()) void go('sheet.html?new=1')
    else window.open('sheet.html?new=1', '_blank')
  }
  // The steps depend on each other: the extensions limit what can be picked, and only when the
  // picking is over does the import get its result and the way to navigate.
  const open = async () => {
    await importAndOpen(await openFile(openableExtensions(TABLES)), go, 'sheet')
  }

  // Built each time the menu opens. The row for .xlsm depends on `keep.vba` of the workbook on the
  // screen, which a restored version may change, so a list made once could be out of date.
  const menuItems = (): FileMenuItem[] => [
    { icon: 'newfile', label: _t('Yangi jadval'), hint: 'Ctrl+N', action: newFile },
    { icon: 'folder', label: _t('Ochish'), hint: 'Ctrl+O', action: open },
    { header: _t('Saqlash') },
    { icon: 'save', label: _t('Saqlash'), hint: 'Ctrl+S', action: save },
    { icon: 'saveas', label: _t('Excel jadvali sifatida (.xlsx)'), action: () => saveAs('xlsx') },
    ...(screen.workbook.keep?.vba
      ? [
          {
            icon: 'saveas',
            label: _t('Makrosli Excel jadvali sifatida (.xlsm)'),
            action: () => saveAs('xlsm'),
          },
        ]
      : []),
    { icon: 'saveas', label: _t('Excel andozasi sifatida (.xltx)'), action: () => saveAs('xltx') },
    { icon: 'csv', label: _t('CSV sifatida'), action: () => saveAs('csv') },
    { icon: 'undo', label: _t('Versiyalar tarixi'), action: autosave.showVersions },
    '-',
    { icon: 'home', label: _t('Bosh sahifa'), action: () => go('index.html') },
    { icon: 'info', label: _t('Dastur haqida'), action: about },
  ]

  // Callers outside the modules reach these by name, so a renamed key breaks them without an error
  // from the compiler.
  publish({
    KelvaraShare: async () => {
      // Goes before `writeFile`, so that text accepted from an open edit is in the shared file.
      screen.edit.commit()
      return { name: `${docName()}.xlsx`, blob: (await writeFile(screen, 'xlsx')).blob }
    },
    KelvaraSaveAs: () => saveAs(saveExt(screen)),
  })
  return {
    commands: {
      // The commands start the work and drop its promise: whoever runs one can't wait for the
      // file.
      save: () => void save(),
      saveAs: () => void saveAs(saveExt(screen)),
      openFile: () => void open(),
      newFile,
      about: () => void about(),
    },
    showMenu: () => backstage({ items: menuItems() }),
  }
}
