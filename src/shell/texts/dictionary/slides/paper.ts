// Texts of printing slides and of exporting them.
import type { Dictionary } from '../../translate'

/**
 * Maps the Uzbek interface text to a pair, Russian first and English second, for the print
 * choices, the PDF handouts and the saving of slides as pictures. The Uzbek text is itself the
 * key, so rewording one here means rewording it where it is asked for too. Names in braces have to
 * stay the same in the key and in both translations: with i = 3 and n = 12 the progress text reads
 * "Preparing pictures: 3 / 12". The lowercase entries for notes and handout are separate keys from
 * the capitalized ones.
 */
export const slidesPaper: Dictionary = {
  'Chop etish': ['Печать', 'Print'],
  'Chop etish turi': ['Что печатать', 'What to print'],
  'Eslatmali sahifalar': ['Страницы с заметками', 'Notes pages'],
  'Tarqatma: 2 tadan': ['Раздаточный материал: по 2', 'Handout: 2 per page'],
  'Tarqatma: 3 tadan (qator bilan)': [
    'Раздаточный материал: по 3 (со строками)',
    'Handout: 3 per page (with lines)',
  ],
  'Tarqatma: 6 tadan': ['Раздаточный материал: по 6', 'Handout: 6 per page'],
  'Tarqatma: 9 tadan': ['Раздаточный материал: по 9', 'Handout: 9 per page'],
  'PDF sifatida': ['Как PDF', 'As PDF'],
  'PDF: eslatmali sahifalar': ['PDF: страницы с заметками', 'PDF: notes pages'],
  'PDF: tarqatma (6 slayd bir varaqda)': [
    'PDF: раздаточный материал (6 слайдов на листе)',
    'PDF: handout (6 slides per page)',
  ],
  'Chop etish oynasida «PDF sifatida saqlash»ni tanlang': [
    'В окне печати выберите «Сохранить как PDF»',
    'Choose “Save as PDF” in the print window',
  ],
  'PDF saqlandi': ['PDF сохранён', 'PDF saved'],
  eslatmalar: ['заметки', 'notes'],
  tarqatma: ['раздаточный материал', 'handout'],
  'Joriy slayd — rasm (PNG)': ['Этот слайд — рисунок (PNG)', 'This slide as a picture (PNG)'],
  'Barcha slaydlar — rasmlar (ZIP)': ['Все слайды — рисунки (ZIP)', 'All slides as pictures (ZIP)'],
  'Rasm tayyorlanmoqda...': ['Подготовка рисунка...', 'Preparing the picture...'],
  'Rasmlar tayyorlanmoqda: {i} / {n}': ['Подготовка рисунков: {i} / {n}', 'Preparing pictures: {i} / {n}'],
  'Rasm saqlandi': ['Рисунок сохранён', 'Picture saved'],
  'Rasmni yaratib boʻlmadi': ['Не удалось создать рисунок', "Couldn't create the picture"],
}
