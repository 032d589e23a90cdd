// Which papers there are and in which order the gallery shows them. A paper's title is that of its record; one that
// nobody has written yet is left out.
import type { CatalogueItem, TemplateCatalogue, TemplateRecord } from './records'
import { TWIN } from './templates'

/**
 * One group of papers in the gallery. Both Uzbek labels are required, since the same `ids` serve
 * the Latin and the Cyrillic list. The Russian label and the Russian ids are optional and go
 * together: every entry below has both or neither. Ids without a label would yield Russian items
 * whose category has no heading, and a label without ids a heading with nothing under it.
 */
interface Category {
  /**
   * Joins an item to its heading: it stands first in each pair of `cats` and third in each item,
   * and is the same in all three languages, so two categories must not share one.
   */
  key: string
  uz: string
  cyrl: string
  /**
   * Looked up as they stand for `uz` and with `TWIN` appended for `uz-cyrl`; in both lists the
   * bare id is also the slug. The order here is the order shown. Duplicates are not removed, so an
   * id written twice gives two items.
   */
  ids: readonly string[]
  /** The Russian papers have some of the categories. */
  ru?: string
  /**
   * Full ids with their `ru-` prefix, because the record is looked up by the whole id. The prefix
   * is cut off only for the slug.
   */
  russianIds?: readonly string[]
}

/**
 * The order of the entries is the order of the headings, and the items follow it too, one category
 * after another. The ids are plain strings that the compiler does not compare with the records: a
 * misspelt one raises no error, its paper just does not appear.
 */
const categories: readonly Category[] = [
  {
    key: 'arizalar',
    uz: 'Arizalar',
    cyrl: 'Аризалар',
    ids: [
      'ishga-qabul-qilish-arizasi',
      'ishdan-boshash-arizasi',
      'mehnat-tatili-arizasi',
      'oz-hisobidan-tatil-arizasi',
      'moddiy-yordam-arizasi',
      'maktabga-qabul-arizasi',
      'oqishga-qabul-arizasi',
      'akademik-tatil-arizasi',
      'oqishni-kochirish-arizasi',
      'boshqa-ishga-otkazish-arizasi',
      'orindoshlik-arizasi',
      'bola-parvarishi-tatili-arizasi',
      'darsdan-ozod-qilish-arizasi',
      'maktabdan-kochirish-arizasi',
      'malumotnoma-berish-arizasi',
    ],
    ru: 'Заявления',
    russianIds: [
      'ru-zayavlenie-o-prieme-na-rabotu',
      'ru-zayavlenie-na-uvolnenie',
      'ru-zayavlenie-na-otpusk',
      'ru-zayavlenie-na-materialnuyu-pomoshch',
      'ru-zayavlenie-o-perevode',
    ],
  },
  {
    key: 'xatlar',
    uz: 'Xatlar',
    cyrl: 'Хатлар',
    ids: [
      'tushuntirish-xati',
      'tushuntirish-xati-maktab',
      'kafolat-xati',
      'rasmiy-xat',
      'xizmat-xati',
      'taklifnoma',
      'murojaat-xati',
      'tijorat-taklifi',
      'minnatdorchilik-xati',
      'sorov-xati',
      'pretenziya-xati',
      'javob-xati',
    ],
    ru: 'Письма и записки',
    russianIds: [
      'ru-obyasnitelnaya-zapiska',
      'ru-garantijnoe-pismo',
      'ru-sluzhebnaya-zapiska',
      'ru-kommercheskoe-predlozhenie',
      'ru-pretenziya',
    ],
  },
  {
    key: 'kadrlar',
    uz: 'Kadrlar hujjatlari',
    cyrl: 'Кадрлар ҳужжатлари',
    ids: [
      'buyruq-ishga-qabul',
      'buyruq-xizmat-safari',
      'buyruq-mehnat-tatili',
      'ish-joyidan-tavsifnoma',
      'oquvchi-tavsifnomasi',
      'ish-joyidan-malumotnoma',
      'obyektivka',
      'rezyume',
      'tavsiyanoma',
      'buyruq-ishdan-boshatish',
      'buyruq-ragbatlantirish',
      'buyruq-intizomiy-jazo',
      'buyruq-boshqa-ishga-otkazish',
      'buyruq-namunasi',
      'lavozim-yoriqnomasi',
    ],
    ru: 'Кадровые документы',
    russianIds: [
      'ru-harakteristika-s-mesta-raboty',
      'ru-spravka-s-mesta-raboty',
      'ru-obektivka',
      'ru-rezyume',
      'ru-prikaz-o-prieme-na-rabotu',
      'ru-prikaz-ob-uvolnenii',
      'ru-dolzhnostnaya-instrukciya',
    ],
  },
  {
    key: 'shartnomalar',
    uz: 'Shartnomalar',
    cyrl: 'Шартномалар',
    ids: [
      'ijara-shartnomasi',
      'oldi-sotdi-shartnomasi',
      'qarz-shartnomasi',
      'xizmat-korsatish-shartnomasi',
      'mehnat-shartnomasi',
      'ishonchnoma',
      'ishonchnoma-tashkilot',
      'tilxat',
      'pudrat-shartnomasi',
      'hadya-shartnomasi',
      'yetkazib-berish-shartnomasi',
      'maxfiylik-shartnomasi',
      'moddiy-javobgarlik-shartnomasi',
      'noturar-joy-ijara-shartnomasi',
    ],
    ru: 'Договоры и доверенности',
    russianIds: [
      'ru-dogovor-arendy-kvartiry',
      'ru-doverennost',
      'ru-raspiska',
      'ru-trudovoj-dogovor',
      'ru-dogovor-kupli-prodazhi',
      'ru-dogovor-okazaniya-uslug',
      'ru-dogovor-zajma',
      'ru-dogovor-podryada',
    ],
  },
  {
    key: 'dalolatnomalar',
    uz: 'Dalolatnoma va bayonnomalar',
    cyrl: 'Далолатнома ва баённомалар',
    ids: [
      'qabul-qilish-topshirish-dalolatnomasi',
      'hisobdan-chiqarish-dalolatnomasi',
      'yigilish-bayonnomasi',
      'ota-onalar-majlisi-bayonnomasi',
      'bajarilgan-ishlar-dalolatnomasi',
      'ishga-chiqmaganlik-dalolatnomasi',
      'pedagogik-kengash-bayonnomasi',
    ],
    ru: 'Акты и протоколы',
    russianIds: ['ru-akt-priema-peredachi', 'ru-protokol-sobraniya', 'ru-akt-vypolnennyh-rabot'],
  },
  {
    key: 'hisobotlar',
    uz: 'Hisobot va rejalar',
    cyrl: 'Ҳисобот ва режалар',
    ids: ['ish-faoliyati-hisoboti', 'xizmat-safari-hisoboti', 'ish-rejasi'],
  },
  {
    key: 'talim',
    uz: 'Taʼlim',
    cyrl: 'Таълим',
    ids: [
      'referat-titul-varagi',
      'kurs-ishi-titul-varagi',
      'mustaqil-ish-titul-varagi',
      'amaliyot-hisoboti',
      'diplom-ishi-titul-varagi',
      'dars-ishlanmasi',
      'oqish-joyidan-malumotnoma',
      'talabaga-tavsifnoma',
    ],
    ru: 'Учёба',
    russianIds: ['ru-titulnyj-list-referata'],
  },
  {
    key: 'jadvallar',
    uz: 'Excel jadvallar',
    cyrl: 'Excel жадваллар',
    ids: [
      'ish-vaqti-tabeli',
      'oylik-byudjet',
      'hisob-faktura',
      'ombor-hisobi',
      'dars-jadvali',
      'smeta',
      'ish-haqi-qaydnomasi',
      'solishtirma-dalolatnoma',
      'yuk-xati',
      'narxnoma',
      'kalendar-tematik-reja',
      'inventarizatsiya-qaydnomasi',
    ],
  },
  {
    key: 'taqdimotlar',
    uz: 'Taqdimot shablonlari',
    cyrl: 'Тақдимот шаблонлари',
    ids: [
      'diplom-himoyasi-taqdimot',
      'loyiha-taqdimoti',
      'biznes-reja-taqdimot',
      'dars-taqdimoti',
      'hisobot-taqdimoti',
    ],
  },
]

/**
 * Joins the fixed order above with the records that exist. The headings come from `categories`
 * alone, so a category keeps its heading even when none of its papers has a record. The other way
 * round, a record whose id no category lists does not reach the gallery, so a new paper needs an
 * entry in `ids` or `russianIds` as well.
 */
export function makeCatalogue(templates: ReadonlyMap<string, TemplateRecord>): TemplateCatalogue {
  // Walks the categories once for one language. `list` picks the pairs for that language: the id
  // to look up and the slug to publish. The two differ for Cyrillic and Russian, which is why they
  // travel separately.
  const items = (list: (category: Category) => readonly (readonly [id: string, slug: string])[]) =>
    categories.flatMap(category =>
      list(category).flatMap(([id, slug]): CatalogueItem[] => {
        // `id` is already complete here, with the `TWIN` ending or the `ru-` prefix, so each
        // language takes the kind and the name from its own record.
        const record = templates.get(id)
        // The outer brackets are a list of one item, which `flatMap` unwraps by one level, leaving
        // the tuple whole; the empty list makes a missing record vanish instead of leaving a hole.
        // For example, `ru-pretenziya` becomes its id, the kind, `xatlar`, the name and the slug
        // `pretenziya`.
        return record ? [[id, record.kind, category.key, record.name, slug]] : []
      }),
    )
  // Of the nine categories Russian keeps six: `hisobotlar`, `jadvallar` and `taqdimotlar` have no
  // Russian label, and the `[]` default lets their missing ids pass as an empty list. Slugs are
  // meant to be read within one language: `rezyume` is the slug of the Uzbek papers and also what
  // remains of `ru-rezyume`.
  return {
    cats: {
      uz: categories.map(({ key, uz }) => [key, uz]),
      'uz-cyrl': categories.map(({ key, cyrl }) => [key, cyrl]),
      ru: categories.flatMap(({ key, ru }) => (ru ? [[key, ru] as const] : [])),
    },
    items: {
      uz: items(({ ids }) => ids.map(id => [id, id])),
      'uz-cyrl': items(({ ids }) => ids.map(id => [id + TWIN, id])),
      ru: items(({ russianIds = [] }) => russianIds.map(id => [id, id.replace(/^ru-/, '')])),
    },
  }
}
