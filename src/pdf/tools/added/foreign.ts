// A PDF that the user adds to another one: opened for the writing library, whatever stands in its way.
import { h } from '../../../shell/base/dom'
import { _t } from '../../../shell/texts/translate'
import { modal } from '../../../shell/ui/modal'
import { decryptPdf } from '../../crypt/decrypt'
import { isProtected, ProtectionError } from '../../crypt/security'
import { picturesOfPages } from '../../file/picture-copy'
import { loadForWriting, type PDFDocument } from '../../lib/writer'
import { askPassword } from '../../screen/ask-password'
import { leftBehind } from '../join/left-behind'

/** Null when the user gave no password, or doesn't want it without what would be lost. `name` is the file's. */
export async function loadForeign(bytes: Uint8Array, name: string): Promise<PDFDocument | null> {
  // Everything is settled before the caller gets a document: the password first, then consent to
  // the losses. A caller that gets null has nothing to append.
  const opened = await open(bytes, name)
  if (!opened) return null
  const { document, isPictures } = opened
  // A copy made of pictures has lost its text and links already, so looking through it for losses
  // would find nothing of them; the fixed line names them instead.
  const lost = isPictures
    ? [_t('sahifalardagi matn, havolalar va maydonlar: sahifalar rasm boʻlib qoʻshiladi')]
    : await leftBehind(document)
  // An empty list skips the question, so a file that loses nothing is added without a dialog.
  return lost.length === 0 || (await agreed(name, lost)) ? document : null
}

async function agreed(name: string, lost: readonly string[]): Promise<boolean> {
  const text = h(
    'div',
    null,
    h('p', null, _t('«{name}» faylidan bu hujjatga oʻtmaydi:', { name })),
    h('ul', null, ...lost.map(one => h('li', null, one))),
  )
  const answer = await modal(_t('PDF qoʻshish'), text, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Baribir qoʻshish'), value: true, primary: true },
  ])
  return answer === true
}

interface Opened {
  document: PDFDocument
  /** Nothing but pictures of its pages could be had. */
  isPictures: boolean
}

/**
 * Tries the file as it is, then decrypted, then as pictures of its pages. It throws only when the
 * last way fails too.
 */
async function open(bytes: Uint8Array, name: string): Promise<Opened | null> {
  // Declared outside the try, because the picture copy below needs the last password as well.
  // Undefined also means that nobody has been asked yet.
  let password: string | undefined
  try {
    if (!isProtected(bytes)) return { document: await loadForWriting(bytes), isPictures: false }
    // Each round tries one password. The loop is left by a document, by a cancelled question or by
    // an error that isn't about the password.
    for (;;)
      try {
        // The first round tries the empty password, since many protected PDFs open without one and
        // only restrict what may be done with them.
        const plain = (await decryptPdf(bytes, password ?? '')) ?? bytes
        return { document: await loadForWriting(plain), isPictures: false }
      } catch (error) {
        // A failure that another password can't cure goes to the outer catch, and so on to the
        // pictures.
        if (!(error instanceof ProtectionError && error.reason === 'password')) throw error
        const title = password === undefined ? _t('Parol bilan himoyalangan PDF') : _t('Parol notoʻgʻri')
        const note = _t('Bu parol qoʻshilgan sahifalarga oʻtmaydi: ular yangi hujjat bilan birga saqlanadi.')
        const typed = await askPassword(title, _t('«{name}» paroli:', { name }), note)
        // Returns from the whole function, so that a cancelled question doesn't lead on to the
        // picture copy.
        if (typed === null) return null
        password = typed
      }
  } catch (error) {
    console.warn(`${name} is taken over as pictures`, error)
  }
  try {
    // Starts again from the bytes as they came, still encrypted if they were, which is why the
    // password goes along.
    return { document: await loadForWriting(await picturesOfPages(bytes, password)), isPictures: true }
  } catch {
    throw new Error(`${name}: ${_t('PDF fayl buzilgan yoki PDF emas')}`)
  }
}
