// The commands of files, the File menu made of them, and what shells and the phone's bars call.

import { native } from '../../shell/base/native'
import { publish } from '../../shell/base/publish'
import { about } from '../../shell/frame/about/open-about'
import type { CommandTable } from '../../shell/frame/command'
import type { FileMenuItem } from '../../shell/frame/file-menu'
import { _t } from '../../shell/texts/translate'
import { openFile } from '../../workspace/files/file-io'
import { pageFor } from '../../workspace/files/file-types'
import { importAndOpen } from '../../workspace/files/import-open'
import { createSaving } from '../../workspace/files/saving'
import { openableExtensions } from '../../workspace/files/screens'
import { canShare, ShareLink } from '../../workspace/sharing/share-link'
import type { DocKind } from '../../workspace/store/types'
import type { KeptDocument } from './keep-document'

/** A row of the File menu, or the name of the command that stands there. */
export type FileRow = FileMenuItem | string

/**
 * `menu` is a function because its rows depend on the record, which may be another one at the next
 * call.
 */
export interface Files {
  commands: CommandTable<unknown>
  menu(): readonly FileRow[]
}

/**
 * Sets up saving for the document, publishes what is called from outside, and returns the commands
 * with the menu that names them. Publishing happens on the call itself, before any command is
 * added to a table.
 */
export function fileCommands<Kind extends DocKind, Format extends string>(
  document: KeptDocument<Kind, Format>,
): Files {
  const { kind, autosave, name } = document
  const { save, saveAs } = createSaving<Format>({
    autosave,
    // Asked for anew each time: the record is undefined until a new document is first changed, and
    // `setRec` can replace it. A value taken here would go stale.
    getRec: () => document.record,
    onChange: listener => void kind.onChange(listener),
    name: name.get,
    showName: name.show,
    // An empty field counts as unnamed too, since `name.get` then gives the same translated
    // default.
    isNamed: () => name.get() !== _t(kind.untitled),
    saveExt: () => kind.saveExt(document.record),
    own: kind.own,
    fuller: kind.fuller,
    formats: kind.written,
    write: document.write,
    // An editor without `commit` has no typed text to take over, which counts as success. `save`
    // and `saveAs` are marked `duringEdit`, so `Commands.run` doesn't end the edit for them.
    commit: () => kind.commit?.() ?? true,
  })
  const go = autosave.navigate
  // The format is worked out at the press, because it may depend on the record.
  const saveInPlace = () => saveAs(kind.saveExt(document.record))

  publish({
    KelvaraShare: async () => {
      // Text still being typed beside the document is taken over first, so that the shared file
      // can hold it.
      kind.commit?.()
      return { name: `${name.get()}.${kind.ext}`, blob: (await document.write(kind.ext)).blob }
    },
    KelvaraSaveAs: saveInPlace,
    ShareLink,
  })

  const { drive } = document
  // Kept apart because it is used twice: its records join the commands, and its keys become rows
  // of the menu. Spreading false or undefined adds nothing, so a command that isn't offered has no
  // row either.
  const outside: CommandTable<unknown> = {
    ...(canShare() && {
      shareLink: {
        label: 'Havola orqali ulashish',
        short: 'Ulashish',
        icon: 'shareLink',
        inReadOnly: true,
        run: ShareLink.create,
      },
    }),
    ...(drive && {
      saveToDrive: {
        label: 'Google Driveʼga saqlash',
        icon: 'folder',
        inReadOnly: true,
        // While signed out, a press only starts the sign-in; it doesn't go on to sync.
        run: () => (drive.account.state.signedIn ? drive.sync.now() : drive.account.signIn()),
      },
    }),
  }

  return {
    commands: {
      ...outside,
      newFile: {
        label: kind.newLabel,
        icon: 'newfile',
        keys: 'Ctrl+N',
        alsoKeys: ['Ctrl+Shift+N'],
        keysIn: 'page',
        inReadOnly: true,
        run() {
          const address = `${pageFor(kind.kind)}?new=1`
          // A shell has one window; a browser keeps this document open beside the new one.
          if (native()) void go(address)
          else window.open(address, '_blank')
        },
      },
      openFile: {
        label: 'Ochish',
        icon: 'folder',
        keys: 'Ctrl+O',
        alsoKeys: ['Ctrl+Shift+O'],
        keysIn: 'page',
        inReadOnly: true,
        run: async () => {
          // `go` is handed over so that the opened file can take this page's place by way of
          // autosave. The extensions are copied, which leaves the list of the kind untouched.
          await importAndOpen(await openFile(openableExtensions([...kind.opens])), go, kind.kind)
        },
      },
      save: {
        label: 'Saqlash',
        tip: 'Faylga saqlash',
        icon: 'save',
        keys: 'Ctrl+S',
        alsoKeys: ['Ctrl+Shift+S'],
        keysIn: 'page',
        inReadOnly: true,
        // Whoever types goes on typing.
        duringEdit: true,
        // A press while the document is still opening waits for it instead of being lost. `ready`
        // also settles when opening fails, so the wait ends either way.
        run: () => document.ready.then(save),
      },
      saveAs: {
        label: 'Boshqa nom bilan saqlash',
        icon: 'saveas',
        keys: 'F12',
        keysIn: 'page',
        inReadOnly: true,
        duringEdit: true,
        // `saveInPlace` runs only after `ready`, so it picks the format from the record that was
        // opened, not from an undefined one.
        run: () => document.ready.then(saveInPlace),
      },
      versions: {
        label: 'Versiyalar tarixi',
        icon: 'history',
        inReadOnly: true,
        run: autosave.showVersions,
      },
      goHome: { label: 'Bosh sahifa', icon: 'home', inReadOnly: true, run: () => go('index.html') },
      about: { label: 'Dastur haqida', icon: 'info', inReadOnly: true, run: about },
    },
    // Strings stay names of commands, to be looked up later; a format's row becomes an item that
    // saves in that format. The kind's `apart` brings its own closing line only when it has
    // entries: with one entry 'print' the end reads line, print, line, goHome, about, and without
    // any just line, goHome, about.
    menu: () => [
      'newFile',
      'openFile',
      { header: _t('Saqlash') },
      'save',
      ...kind
        .formats(document.record)
        .map(
          (row): FileRow =>
            typeof row === 'string'
              ? row
              : { icon: row.icon, label: _t(row.label), action: () => void saveAs(row.saveAs) },
        ),
      'versions',
      ...Object.keys(outside),
      '-',
      ...(kind.apart?.length ? [...kind.apart, '-'] : []),
      'goHome',
      'about',
    ],
  }
}
