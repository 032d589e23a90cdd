// What a document loses when its pages are added to another one, in words for the user.
import { _t } from '../../../shell/texts/translate'
import { type PDFDocument, pdfWriter } from '../../lib/writer'
import { signedFields } from './joined-form'
import { listIn } from './joining'
import { nameEntries } from './name-tree'

/**
 * Only reads the document. It has to be asked before `appendDocument`, which takes the signatures
 * out of the added one.
 */
export async function leftBehind(document: PDFDocument): Promise<string[]> {
  const writer = await pdfWriter()
  const { PDFDict, PDFName } = writer
  const [form, names] = ['AcroForm', 'Names'].map(name => document.catalog.lookup(PDFName.of(name)))
  const scripts = names instanceof PDFDict ? names.lookup(PDFName.of('JavaScript')) : undefined
  // Many forms carry XFA beside ordinary fields. Those fields go along, so a loss is named only
  // where the list of fields is empty.
  const hasOnlyXfa =
    form instanceof PDFDict && form.has(PDFName.of('XFA')) && listIn(writer, form, 'Fields').length === 0
  const losses: [boolean, string][] = [
    [
      signedFields(writer, document).length > 0,
      _t('elektron raqamli imzo (ERI): koʻrinishi qoladi, kuchi yoʻqoladi'),
    ],
    [
      listIn(writer, form, 'CO').length > 0,
      _t('maydonlardagi avtomatik hisoblash: hozirgi qiymatlar qoladi'),
    ],
    [nameEntries(writer, scripts).length > 0, _t('skriptlar (JavaScript)')],
    [hasOnlyXfa, _t('XFA forma maydonlari')],
  ]
  // Gives the losses in the order above; an empty list means that none of these was found.
  return losses.flatMap(([isLost, name]) => (isLost ? [name] : []))
}
