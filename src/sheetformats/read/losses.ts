// What a workbook file holds that the sheet doesn't know yet. It would be gone once the file is written over, so
// the user hears of it before.
import { mainPart, type OfficePackage, relationshipsOf } from '../../ooxml/package'
import { _t } from '../../shell/texts/translate'

/** By the XML of a sheet, without its cells. */
const IN_SHEETS: readonly [sign: RegExp, name: () => string][] = [
  [/<(?:\w+:)?pane\s/, () => _t('muzlatilgan qator va ustunlar')],
  [/<(?:\w+:)?conditionalFormatting[\s>]/, () => _t('shartli formatlash')],
  [/<(?:\w+:)?dataValidation\s/, () => _t('maʼlumotlarni tekshirish qoidalari')],
  [/<(?:\w+:)?filterColumn\s/, () => _t('filtr shartlari')],
  [/<(?:\w+:)?sheetProtection\s/, () => _t('varaq himoyasi')],
  [/<(?:\w+:)?hyperlink\s/, () => _t('havolalar')],
  [
    /<(?:\w+:)?(?:(?:oddHeader|oddFooter|rowBreaks|colBreaks)[\s>]|(?:pageSetup\s[^>]*(?:landscape|scale|fitTo)))/,
    () => _t('chop etish sozlamalari'),
  ],
]
/** By the ends of the types of relationships. */
const IN_PACKAGE: readonly [type: string, name: () => string][] = [
  ['drawing', () => _t('diagrammalar, rasmlar va shakllar')],
  ['table', () => _t('jadval uslublari')],
  ['pivotTable', () => _t('yigʻma jadvallar')],
  ['externalLink', () => _t('boshqa fayllarga bogʻlanishlar')],
]

/** Names what the package would lose, in the language of the page; nothing when it is written back whole. */
export function lossesOf(office: OfficePackage): string[] {
  const types = new Set<string>()
  const sheets: string[] = []
  const links = (part: string) => [...relationshipsOf(office, part).values()]
  for (const { type, target } of links(mainPart(office) ?? '')) {
    types.add(type)
    if (type !== 'worksheet') continue
    sheets.push(
      (office.text(target) ?? '').replace(/<(\w+:)?sheetData[\s>][\s\S]*<\/(\w+:)?sheetData\s*>/, ''),
    )
    for (const link of links(target)) types.add(link.type)
  }
  return [
    ...IN_SHEETS.filter(([sign]) => sheets.some(text => sign.test(text))),
    ...IN_PACKAGE.filter(([type]) => types.has(type)),
  ].map(([, name]) => name())
}
