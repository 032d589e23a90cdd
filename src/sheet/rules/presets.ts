// The formats, scales and icons that a new conditional format is offered with.
import { _t } from '../../shell/texts/translate'
import type { CfRule, CfThreshold, IconSet } from '../../workbook/tool-records'

type RuleStyle = NonNullable<CfRule['style']>

export const CUSTOM = 'custom'

/** The last one has the colours that are chosen beside it. */
export const styles = (): readonly (readonly [key: string, label: string, style: RuleStyle])[] => [
  ['red', _t('Och qizil fon, toʻq qizil matn'), { bg: '#ffc7ce', fc: '#9c0006' }],
  ['yellow', _t('Sariq fon, toʻq sariq matn'), { bg: '#ffeb9c', fc: '#9c5700' }],
  ['green', _t('Yashil fon, toʻq yashil matn'), { bg: '#c6efce', fc: '#006100' }],
  ['redText', _t('Qizil matn'), { fc: '#c00000' }],
  ['bold', _t('Qalin matn'), { b: true }],
  [CUSTOM, _t('Oʻz ranglarim...'), {}],
]

/** From the lowest value to the highest. */
export const scales = (): readonly (readonly [key: string, label: string, colors: readonly string[]])[] => [
  ['gyr', _t('Yashil – sariq – qizil'), ['#63be7b', '#ffeb84', '#f8696b']],
  ['ryg', _t('Qizil – sariq – yashil'), ['#f8696b', '#ffeb84', '#63be7b']],
  ['wg', _t('Oq – yashil'), ['#ffffff', '#63be7b']],
  ['wr', _t('Oq – qizil'), ['#ffffff', '#f8696b']],
  ['wb', _t('Oq – koʻk'), ['#ffffff', '#5a8ac6']],
]

export const scaleThresholds = (colors: readonly string[]): CfThreshold[] => [
  { t: 'min' },
  ...(colors.length > 2 ? [{ t: 'percentile', v: '50' } as const] : []),
  { t: 'max' },
]

export const iconSets = (): readonly (readonly [IconSet, string])[] => [
  ['3TrafficLights1', _t('Svetofor')],
  ['3Arrows', _t('Rangli strelkalar')],
  ['3Symbols', _t('Belgilar: ✕ ! ✓')],
  ['3Flags', _t('Bayroqchalar')],
  ['3Stars', _t('Yulduzchalar')],
  ['4Rating', _t('Ustunchalar')],
  ['5Quarters', _t('Choraklar')],
]

/** As many equal parts between the lowest value and the highest as the set has icons. */
export const iconThresholds = (set: IconSet): CfThreshold[] => {
  const count = Number(set.charAt(0))
  return Array.from({ length: count }, (_, i) => ({ t: 'percent', v: String(Math.round((100 * i) / count)) }))
}
