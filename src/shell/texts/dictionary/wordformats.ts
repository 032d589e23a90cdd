// Messages of the readers and writers of word documents.
import type { Dictionary } from '../translate'

export const wordformats: Dictionary = {
  'Word faylining asosiy qismi topilmadi': [
    'Не найдена основная часть файла Word',
    "The main part of the Word file wasn't found",
  ],
  Diagramma: ['Диаграмма', 'Chart'],
  Sxema: ['Схема', 'Diagram'],
  // What a file would lose, listed in a sentence
  diagrammalar: ['диаграммы', 'charts'],
  sxemalar: ['схемы', 'diagrams'],
  'chizilgan shakllar': ['нарисованные фигуры', 'drawn shapes'],
  'matn oynalarining joyi': ['расположение надписей', 'the places of text boxes'],
  'roʻyxat belgilarining koʻrinishi': [
    'вид номеров и маркеров списков',
    'the form of list numbers and bullets',
  ],
  'matn ustunlari': ['колонки текста', 'text columns'],
  'boshqa oʻlchamdagi sahifalar': ['страницы другого размера', 'pages of another size'],
  'toʻldiriladigan maydonlar': ['поля для заполнения', 'form fields'],
  kolontitullar: ['колонтитулы', 'headers and footers'],
  'sahifa ostidagi izohlar': ['сноски', 'footnotes'],
  'hujjat oxiridagi izohlar': ['концевые сноски', 'endnotes'],
  sharhlar: ['примечания', 'comments'],
  'joylashtirilgan obyektlar': ['вставленные объекты', 'embedded objects'],
  'EMF va WMF rasmlari': ['рисунки EMF и WMF', 'EMF and WMF pictures'],
}
