// Texts of the word processor's page: its name, the status bar, the marks of pages.
import type { Dictionary } from '../translate'

/**
 * Maps Uzbek texts of the document page to a Russian and English pair, in that order. Names in
 * braces must stay the same in the key and both translations, though their place may move: with
 * cur 3 and n 10 the Russian reads "Страница 3 из 10". Word counts list three Russian forms but
 * two English ones, as the grammars differ.
 */
export const doc: Dictionary = {
  'Hujjat nomi': ['Имя документа', 'Document name'],
  'Hujjat topilmadi': ['Документ не найден', 'Document not found'],
  '{n}-sahifa': ['Страница {n}', 'Page {n}'],
  '{cur}-sahifa, jami {n}': ['Страница {cur} из {n}', 'Page {cur} of {n}'],
  '{n} soʻz': ['{n} {n|слово|слова|слов}', '{n} {n|word|words}'],
  '{a} / {n} soʻz': ['{a} / {n} {n|слово|слова|слов}', '{a} / {n} {n|word|words}'],
  'Oʻzbek (lotin)': ['Узбекский (латиница)', 'Uzbek (Latin)'],
  'Sahifa uzilishi': ['Разрыв страницы', 'Page break'],
  'Sahifa ostidagi izohlar': ['Сноски', 'Footnotes'],
  'Hujjat oxiridagi izohlar': ['Концевые сноски', 'Endnotes'],
  'Bosh sahifa': ['Главная', 'Home'],
  Shrift: ['Шрифт', 'Font'],
  Paragraf: ['Абзац', 'Paragraph'],
}
