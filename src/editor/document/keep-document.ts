// The document of an editor's page: its record, which autosave writes, its versions, and its name.

import { publish } from '../../shell/base/publish'
import { showText } from '../../shell/frame/status-bar'
import { attachAutosave } from '../../workspace/autosave/attach'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { type Cloud, createCloud } from '../../workspace/cloud/account'
import { createDriveSync, type DriveSyncHandle } from '../../workspace/cloud/drive-sync'
import type { WrittenFile } from '../../workspace/files/saving'
import { Store } from '../../workspace/store/documents'
import type { DocKind, RecordOf } from '../../workspace/store/types'
import type { DocumentKind } from './kind'
import { type DocumentName, documentName } from './name'
import { openDocument } from './open-document'

export interface KeptDocument<Kind extends DocKind, Format extends string = string> {
  readonly kind: DocumentKind<Kind, Format>
  /** Undefined until a new document is first changed. */
  record: RecordOf<Kind> | undefined
  readonly name: DocumentName
  readonly autosave: AutosaveHandle
  /** The cloud drive, where the shell offers one. */
  readonly drive?: { account: Cloud; sync: DriveSyncHandle }
  /** The document as a file. */
  write(ext: Format): Promise<WrittenFile>
  /** Another window holds the document; tells the user so. */
  readOnly(): boolean
  /** The record that the page's address names, asked for while the page is still being built. */
  readonly stored: Promise<RecordOf<Kind> | undefined>
  /** Opens the document that the page's address names. Call it once, when the page stands. */
  open(): Promise<void>
  /** Settles when it is open: what is saved before would be another document. */
  readonly ready: Promise<void>
}

export function keepDocument<Kind extends DocKind, Format extends string>(
  kind: DocumentKind<Kind, Format>,
): KeptDocument<Kind, Format> {
  const name = documentName(kind.kind, kind.untitled)
  const id = new URLSearchParams(location.search).get('id')
  const stored = id ? Store.get(id, kind.kind) : Promise.resolve(undefined)
  stored.catch(() => {}) // Whoever opens the document hears of it.

  const account = createCloud()
  const sync = account.available
    ? createDriveSync(account, {
        getRec: () => document.record,
        build: async () => ({
          blob: (await document.write(kind.ext)).blob,
          name: `${name.get()}.${kind.ext}`,
          ext: kind.ext,
        }),
        persist: async () => document.record && Store.put(document.record),
        settle: newer => autosave.settle(newer),
        onStatus: text => showText('cloudStatus', text && `☁ ${text}`),
      })
    : undefined

  const autosave = attachAutosave({
    ...(sync && { drive: sync, cloud: account }),
    kind: kind.kind,
    ext: kind.ext,
    getRec: () => document.record,
    setRec(record) {
      document.record = record as RecordOf<Kind>
    },
    fill: record => Object.assign(record, kind.content(), { name: name.get() }),
    buildFile: () => document.write(kind.ext),
    fileName: () => `${name.get()}.${kind.ext}`,
    snapshot: () => kind.snapshot(),
    stateOf: async unread =>
      kind.versionOf(await kind.read(unread as RecordOf<Kind>, new AbortController().signal)),
    restore: data => kind.restore(data, document.record),
    preview: data => kind.preview(data, document.record),
    setStatus: text => showText('saveStatus', text),
    setReadOnly: readOnly => kind.setReadOnly?.(readOnly),
    isTyping: () => kind.isTyping?.() ?? false,
    beforeFinish() {
      kind.commit?.()
    },
  })
  // What comes from outside while this document is open takes the same way out, which saves first.
  publish({ KelvaraLeave: autosave.navigate })
  let opened = () => {}
  const ready = new Promise<void>(resolve => {
    opened = resolve
  })
  const document: KeptDocument<Kind, Format> = {
    kind,
    record: undefined,
    name,
    autosave,
    stored,
    ...(sync && { drive: { account, sync } }),
    write: ext => kind.write(ext, document.record, name.get()),
    readOnly() {
      // Whoever keeps the document answers a change that can't be kept.
      if (autosave.readOnly) autosave.touch()
      return autosave.readOnly
    },
    open() {
      void openDocument(document).finally(opened)
      return ready
    },
    ready,
  }
  kind.onChange(autosave.touch)
  // For bars that know no editor: what a command can do now may have changed without a touch or a key.
  kind.onChange(() => globalThis.document.dispatchEvent(new Event('kelvara:change')))
  return document
}
