// The names of the ready-made documents, in the order in which the home screen shows them. Their content is a
// script of its own that an editor loads when it opens one.
import { _t } from '../../shell/texts/translate'

export interface TemplateCard {
  kind: 'doc' | 'sheet' | 'slides'
  key: string
  title: string
}

/** Titles by key, in the interface language. */
export const documentTitles = () => ({
  ariza: _t('Ariza'),
  xat: _t('Rasmiy xat'),
  buyruq: _t('Buyruq'),
  bildirishnoma: _t('Bildirishnoma'),
  ishonchnoma: _t('Ishonchnoma'),
  tushuntirish: _t('Tushuntirish xati'),
  malumotnoma: _t('Maʼlumotnoma'),
})

export const workbookTitles = () => ({
  byudjet: _t('Oylik byudjet'),
  faktura: _t('Hisob-faktura'),
})

/** The presentation editor keeps the content of these. */
const deckTitles = () => ({
  diplom: _t('Bitiruv ishi himoyasi'),
  biznes: _t('Biznes reja'),
  loyiha: _t('Loyiha taqdimoti'),
  hisobot: _t('Hisobot'),
  dars: _t('Dars mashgʻuloti'),
})

export const templateCards = (): TemplateCard[] => [
  ...cards('doc', documentTitles()),
  ...cards('slides', deckTitles()),
  ...cards('sheet', workbookTitles()),
]

const cards = (kind: TemplateCard['kind'], titles: Readonly<Record<string, string>>): TemplateCard[] =>
  Object.entries(titles).map(([key, title]) => ({ kind, key, title }))
