// A PDF that the user adds to another one: opened for the writing library, whatever stands in its way.
import { _t } from '../../../shell/texts/translate'
import { decryptPdf } from '../../crypt/decrypt'
import { isProtected, ProtectionError } from '../../crypt/security'
import { picturesOfPages } from '../../file/picture-copy'
import { loadForWriting, type PDFDocument } from '../../lib/writer'
import { askPassword } from '../../screen/ask-password'

/** Null when the user gave no password. `name` is the file's, as the user knows it. */
export async function loadForeign(bytes: Uint8Array, name: string): Promise<PDFDocument | null> {
  let password: string | undefined
  try {
    if (!isProtected(bytes)) return await loadForWriting(bytes)
    for (;;)
      try {
        return await loadForWriting((await decryptPdf(bytes, password ?? '')) ?? bytes)
      } catch (error) {
        if (!(error instanceof ProtectionError && error.reason === 'password')) throw error
        const title = password === undefined ? _t('Parol bilan himoyalangan PDF') : _t('Parol notoʻgʻri')
        const note = _t('Bu parol qoʻshilgan sahifalarga oʻtmaydi: ular yangi hujjat bilan birga saqlanadi.')
        const typed = await askPassword(title, _t('«{name}» paroli:', { name }), note)
        if (typed === null) return null
        password = typed
      }
  } catch (error) {
    console.warn(`${name} is taken over as pictures`, error)
  }
  try {
    return await loadForWriting(await picturesOfPages(bytes, password))
  } catch {
    throw new Error(`${name}: ${_t('PDF fayl buzilgan yoki PDF emas')}`)
  }
}
