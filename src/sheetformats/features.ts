// What workbook files may hold besides cells, as the user knows it. The names stand in lists after "…: ".
import { _t } from '../shell/texts/translate'

/**
 * Each name is a function, so `_t` runs when the name is asked for and not when the module loads.
 * The `satisfies` clause checks the values yet keeps the exact keys, from which `Feature` is
 * derived.
 */
const FEATURES = {
  conditions: () => _t('shartli formatlash'),
  validation: () => _t('maʼlumotlarni tekshirish qoidalari'),
  filter: () => _t('filtr shartlari'),
  links: () => _t('havolalar'),
  printing: () => _t('chop etish sozlamalari'),
  drawings: () => _t('diagrammalar, rasmlar va shakllar'),
  tables: () => _t('jadval uslublari'),
  pivots: () => _t('yigʻma jadvallar'),
  groups: () => _t('guruhlangan qatorlar va ustunlar'),
  sparklines: () => _t('kataklardagi kichik diagrammalar'),
  threads: () => _t('izohlardagi suhbatlar'),
  chartSheets: () => _t('diagramma varaqlari'),
  otherFiles: () => _t('boshqa fayllarga bogʻlanishlar'),
  calculation: () => _t('hisoblash sozlamalari'),
  whatIf: () => _t('oʻzgargan maʼlumotlar jadvallarining formulalari (qiymatlari qoladi)'),
  macros: () => _t('makroslar'),
  looks: () => _t('ranglar, shriftlar va chiziqlar'),
  longTexts: () => _t('32 767 belgidan uzun matnlarning oxiri'),
  from1904: () => _t('1904-yildan boshlangan kunlar hisobi'),
  signature: () => _t('raqamli imzo'),
  others: () => _t('dastur tanimaydigan qismlar'),
} as const satisfies Record<string, () => string>

export type Feature = keyof typeof FEATURES

/**
 * The set drops repeated features and keeps the order in which they first came: links, filter,
 * links gives two names, that of links first. No features give an empty list.
 */
export const featureNames = (features: Iterable<Feature>): string[] =>
  [...new Set(features)].map(feature => FEATURES[feature]())
