// A conditional format in one line.
import { _t } from '../../shell/texts/translate'
import type { CfRule } from '../../workbook/tool-records'
import { operators } from './operators'

/**
 * Optional parts of a rule get defaults here, so a rule that leaves them out still reads well: a
 * 'top10' without a rank is described with 10, a text rule without text with empty quotes.
 */
export function describeRule({
  type,
  op,
  f = [],
  rank = 10,
  percent,
  bottom,
  below,
  deviations,
  text: t = '',
}: CfRule): string {
  switch (type) {
    case 'cellIs': {
      // An operator that the list doesn't know is shown by its own name, and a missing one as
      // nothing.
      const sign = operators().find(([key]) => key === op)?.[1] ?? op ?? ''
      // Two bounds are joined into one text: 5 and 10 read "5 … 10", a single bound stands alone.
      return _t('Qiymat {op} {v}', { op: sign, v: f.join(' … ') })
    }
    case 'expression':
      return _t('Formula: ={f}', { f: f[0] ?? '' })
    case 'colorScale':
      return _t('Rang shkalasi')
    case 'dataBar':
      return _t('Maʼlumot chizigʻi')
    case 'iconSet':
      return _t('Belgilar toʻplami')
    case 'top10': {
      // The percent sign is part of the count: rank 10 reads "10%" with percent and "10" without.
      const count = { n: rank, p: percent ? '%' : '' }
      return bottom ? _t('Eng kichik {n}{p}', count) : _t('Eng katta {n}{p}', count)
    }
    case 'aboveAverage': {
      const side = below ? _t('Oʻrtachadan past') : _t('Oʻrtachadan yuqori')
      // Deviations that are absent or 0 add nothing; 2 adds "(2σ)" after the side.
      return deviations ? `${side} (${deviations}σ)` : side
    }
    case 'duplicateValues':
      return _t('Takroriy qiymatlar')
    case 'uniqueValues':
      return _t('Yagona qiymatlar')
    case 'containsText':
      return _t('Matn oʻz ichiga oladi: «{t}»', { t })
    case 'notContainsText':
      return _t('Matn oʻz ichiga olmaydi: «{t}»', { t })
    case 'beginsWith':
      return _t('… bilan boshlanadi: «{t}»', { t })
    case 'endsWith':
      return _t('… bilan tugaydi: «{t}»', { t })
    case 'containsBlanks':
      return _t('Boʻsh kataklar')
    case 'notContainsBlanks':
      return _t('Boʻsh boʻlmagan kataklar')
    case 'containsErrors':
      return _t('Xatoli kataklar')
    case 'notContainsErrors':
      return _t('Xatosiz kataklar')
    case 'timePeriod':
      return _t('Sana davri')
    default:
      // Types without a case above still get a line, so such a rule can be seen, moved and deleted
      // in the list.
      return _t('Boshqa qoida (koʻrsatilmaydi, faylda saqlanadi)')
  }
}
