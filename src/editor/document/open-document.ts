// The opening road: the document that the page's address names, read from its record, from a file that was just
// picked, or from a template; else a blank one. A file that can't be read leaves its record as it was.

import { nextTurn, whenIdle } from '../../shell/base/breath'
import { $, h } from '../../shell/base/dom'
import { setFormatBadge } from '../../shell/frame/chrome/format-badge'
import { openFailed } from '../../shell/frame/open-failed'
import { showText } from '../../shell/frame/status-bar'
import { holdCurtain, isCurtainDown } from '../../shell/start/curtain'
import { importEnd, importEndWhenCalm, importGuard } from '../../shell/start/import-guard'
import { type Failure, userError } from '../../shell/texts/failure'
import { _t, localName } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { isBackgroundFrame } from '../../workspace/autosave/background/background-frame'
import { pause } from '../../workspace/bounded'
import { importRecord } from '../../workspace/files/import-record'
import { tellWhatIsMissing } from '../../workspace/files/partly-read'
import { Store } from '../../workspace/store/documents'
import { goneOn } from '../../workspace/store/last-words'
import { forgetNewer } from '../../workspace/store/newer-files'
import { troubleOf } from '../../workspace/store/trouble'
import { tellTrouble } from '../../workspace/store/trouble-notice'
import type { DocKind, RecordOf } from '../../workspace/store/types'
import type { KeptDocument } from './keep-document'
import type { DocumentKind } from './kind'
import { withNewerFile } from './newer-file'
import { showNotices } from './notices'

/** Resolves when the document stands on the page and autosave has taken it over. */
export async function openDocument<Kind extends DocKind, Format extends string>(
  document: KeptDocument<Kind, Format>,
): Promise<void> {
  const { kind } = document
  const address = new URLSearchParams(location.search)
  const id = address.get('id')
  // Nobody types into a page that is about to be filled with another text.
  const desk = $('main')
  if (desk) desk.inert = true
  const showPage = holdCurtain(true)
  const template = id ? undefined : await kind.template?.()
  const opened = id ? await openRecord(document, id, showPage) : undefined
  if (!opened) {
    // The page was built in one turn, its document comes in another.
    await nextTurn()
    await kind.open(template ?? {})
    document.name.show(template?.title ?? _t(kind.untitled))
  }
  setFormatBadge(kind.saveExt(opened))
  if (address.has('tpl')) document.autosave.touch()
  if (opened && !document.autosave.bg) tellWhatIsMissing(opened)
  if (desk) desk.inert = false
  showPage()
  const giveKeyboard = () => {
    kind.focus()
    kind.shown?.()
  }
  // Behind the curtain nothing takes the focus; it lifts once the page's script has run. On a page that is open already
  // the user may press at once, and has the last word on where the keyboard goes.
  if (isCurtainDown()) setTimeout(giveKeyboard)
  else giveKeyboard()
  await document.autosave.init()
  if (!document.autosave.bg && !document.autosave.readOnly) kind.opened?.()
}

/** The record whose document stands on the page now; undefined when there is none, and the user knows why. */
async function openRecord<Kind extends DocKind, Format extends string>(
  document: KeptDocument<Kind, Format>,
  id: string,
  showPage: () => void,
): Promise<RecordOf<Kind> | undefined> {
  const { kind } = document
  let isReached = false
  try {
    const stored = await document.stored
    isReached = true
    if (!stored) throw userError(_t(kind.missing))
    const record = isBackgroundFrame() ? stored : await withNewerFile(kind, stored, showPage)
    document.name.show(localName(record.name, kind.untitled))
    // A file may take its time, and may ask.
    if (record.importData) showPage()
    await importGuard(id)
    const opened = await show(kind, record).catch(error => {
      if (record === stored || stored.importData || troubleOf(error)) throw error
      // The document itself is there all the same.
      console.warn('The newer file could not be read', error)
      toast(_t('Fayl boshqa joyda oʻzgargan, lekin yangi holati oʻqilmadi.'), 6000)
      return show(kind, stored)
    })
    // Whoever sees a document writes on it: a slow store must not hold that up.
    document.record = opened
    // Until then the record holds the file itself.
    if (opened !== stored) whenIdle(() => void storeInPlaceOfFile(document, id))
    importEndWhenCalm(id)
    return opened
  } catch (error) {
    importEnd(id)
    if (isBackgroundFrame()) {
      console.warn('The document could not be opened', error)
      return undefined
    }
    if (!isReached || troubleOf(error)) {
      tellTrouble(error)
      return askAgain(error as Failure)
    }
    // Who has called the reading off wants no other document either.
    if ((error as Failure).quiet) return leave(() => location.replace('index.html'))
    console.warn('The document could not be opened', error)
    void openFailed(error)
    void markUnread(id)
    // What is written now becomes a document of its own.
    showText('saveStatus', '')
    history.replaceState(null, '', location.pathname)
    return undefined
  }
}

/** The lists say that its file is damaged, as long as nobody could read it. */
async function markUnread(id: string): Promise<void> {
  const record = await Store.get(id).catch(() => undefined)
  if (record?.importData)
    await Store.put({ ...record, unread: true }).catch(error => console.warn('Not marked', error))
}

/**
 * The document is there all the same, only out of reach. An empty sheet in its place would be taken for it: the page
 * stays closed until the user tries again or leaves.
 */
async function askAgain({ message }: Failure): Promise<never> {
  const again = await modal(_t('Faylni ochib boʻlmadi'), h('p', null, message), [
    { label: _t('Bosh sahifa'), value: false },
    { label: _t('Qayta urinish'), value: true, primary: true },
  ])
  return leave(() => (again ? location.reload() : location.assign('index.html')))
}

/** Nothing more happens on a page that goes. */
function leave(go: () => void): Promise<never> {
  go()
  return new Promise(() => {})
}

async function storeInPlaceOfFile<Kind extends DocKind, Format extends string>(
  { autosave }: KeptDocument<Kind, Format>,
  id: string,
): Promise<void> {
  if (await autosave.saveNow())
    await forgetNewer(id).catch(error => console.warn('The next opening finds the same file again', error))
}

async function show<Kind extends DocKind, Format extends string>(
  kind: DocumentKind<Kind, Format>,
  record: RecordOf<Kind>,
): Promise<RecordOf<Kind>> {
  if (record.importData) return importFile(kind, record)
  await kind.open(record)
  return record
}

/** Shows what the file of a record holds. */
async function importFile<Kind extends DocKind, Format extends string>(
  kind: DocumentKind<Kind, Format>,
  record: RecordOf<Kind>,
): Promise<RecordOf<Kind>> {
  showText('saveStatus', _t('Fayl oʻqilmoqda...'))
  const opened = await importRecord<Kind>(record, async (signal, seen) => {
    const content = await goneOn({ ...record, ...(await kind.read(record, signal, seen)) })
    // What was read last and what is shown first are two turns of the page.
    await pause(0)
    signal.throwIfAborted()
    await kind.open(content, signal)
    // So are what is shown and what is done with it.
    await pause(0)
    return content
  })
  showNotices(kind.notices?.(opened) ?? [])
  showText('saveStatus', '')
  return opened
}
