// The opening road: the document that the page's address names, read from its record, from a file that was just
// picked, or from a template; else a blank one. A file that can't be read leaves its record as it was.
import type { Target } from '../../language/scripts/convert'
import { isCyrillic } from '../../language/scripts/latin-cyrillic'
import { hasNewLetters } from '../../language/scripts/new-letters'
import { languageOf } from '../../richtext/language/convert-text'
import { setFormatBadge } from '../../shell/frame/chrome/format-badge'
import { openFailed } from '../../shell/frame/open-failed'
import { showText } from '../../shell/frame/status-bar'
import type { Failure } from '../../shell/texts/failure'
import { _t, localName } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { AutosaveHandle } from '../../workspace/autosave/types'
import { importRecord } from '../../workspace/files/import-record'
import { tellWhatIsMissing } from '../../workspace/files/partly-read'
import { Store } from '../../workspace/store/documents'
import type { RecordOf } from '../../workspace/store/types'
import { documentTemplate } from '../../workspace/templates/open-template'
import type { Editor } from '../editing/editor'
import { withRoomForHeaders } from '../headers/room'
import { firstZoom, setZoom } from '../layout/zoom'
import { freshSettings } from '../model/page-settings'
import { showName } from './document-name'
import { readFile } from './read-file'
import type { ViewHooks } from './view-hooks'
import { saveExt } from './write-file'

/** How long the notice about a template stands before the next one takes its place, in ms. */
const FIRST_NOTICE = 6200

export async function openDocument(editor: Editor, autosave: AutosaveHandle, view: ViewHooks): Promise<void> {
  const address = new URLSearchParams(location.search)
  const id = address.get('id')
  editor.record = id ? await findRecord(editor, id) : undefined
  const template = id ? undefined : await documentTemplate()
  const { html = '', settings } = template ?? editor.record ?? {}
  showName(template?.title ?? localName(editor.record?.name, 'Nomsiz hujjat'))
  setFormatBadge(saveExt(editor.record))
  const whole = { ...freshSettings(), ...settings }
  setZoom(editor, view.initialZoom?.() || firstZoom(editor, whole))
  editor.open(html, whole)
  showText('stLang', languageOf(alphabetOf(editor)))
  if (address.has('tpl')) autosave.touch()
  if (editor.record && !autosave.bg) tellWhatIsMissing(editor.record)
  // Behind the curtain nothing takes the focus; it lifts once the page's script has run.
  setTimeout(() => {
    placeCaret(editor)
    view.ready = true
    document.dispatchEvent(new Event('kelvara:docready'))
  })
  await autosave.init()
}

async function findRecord(editor: Editor, id: string): Promise<RecordOf<'doc'> | undefined> {
  try {
    const record = await Store.get(id, 'doc')
    if (!record) toast(_t('Hujjat topilmadi'))
    return record?.importData ? await importFile(editor, record) : record
  } catch (error) {
    if (!(error as Failure).quiet) {
      console.warn('The document could not be opened', error)
      void openFailed(error)
    }
    // What is written now becomes a document of its own.
    showText('saveStatus', '')
    history.replaceState(null, '', location.pathname)
    return undefined
  }
}

/** The record with what its file holds. */
async function importFile(editor: Editor, record: RecordOf<'doc'>): Promise<RecordOf<'doc'>> {
  showText('saveStatus', _t('Fayl oʻqilmoqda...'))
  const opened = await importRecord<'doc'>(record, async () => {
    const { html, settings, fields } = await readFile(editor, record)
    return { ...record, ...fields, html, settings: await withRoomForHeaders(editor, settings) }
  })
  tellAbout(opened)
  return opened
}

/** What is different from other documents, in the order in which it matters. */
function tellAbout({ fromTemplate, keep }: RecordOf<'doc'>): void {
  if (fromTemplate)
    toast(
      _t(
        'Andoza ochildi — undan yangi hujjat yaratildi. Saqlaganda yangi .docx fayl boʻladi, andozaning oʻzi oʻzgarmaydi.',
      ),
      6000,
    )
  if (keep)
    setTimeout(
      toast,
      fromTemplate ? FIRST_NOTICE : 0,
      _t(
        'Bu faylda makroslar (dastur kodi) bor. Kelvara ularni ishga tushirmaydi, lekin saqlaganda oʻchirib ham yubormaydi.',
      ),
      6500,
    )
}

/** The beginning of a text tells its alphabet. */
function alphabetOf({ root }: Editor): Target {
  const text = root.textContent?.slice(0, 2000) ?? ''
  if (isCyrillic(text)) return 'cyr'
  return hasNewLetters(text) ? 'new' : 'lat'
}

function placeCaret(editor: Editor): void {
  const range = document.createRange()
  range.setStart(editor.root.firstElementChild ?? editor.root, 0)
  editor.lastRange = range
  editor.restoreSel()
  editor.showStates(true)
}
