// Messages of the readers and writers of presentations.
import type { Dictionary } from '../translate'

/**
 * Translates what is said when a presentation is refused or described, Russian first and English
 * second. The count of media comes after a colon, as in "pictures, sounds or videos: 3", so
 * neither language needs plural forms for three different nouns.
 */
export const slideformats: Dictionary = {
  'Bu PowerPoint taqdimoti emas': ['Это не презентация PowerPoint', 'This is not a PowerPoint presentation'],
  'Fayl mavzusi': ['Тема файла', 'File theme'],
  Boʻlim: ['Раздел', 'Section'],
  '{n} ta rasm, ovoz yoki video': ['рисунки, звуки или видео: {n}', 'pictures, sounds or videos: {n}'],
  'Bu PowerPoint 95 yoki undan eski taqdimot, bunday fayllar ochilmaydi. Uni yangiroq dasturda .pptx qilib saqlang.':
    [
      'Это презентация PowerPoint 95 или ещё старше, такие файлы не открываются. Сохраните её в более новой программе как .pptx.',
      "This is a presentation of PowerPoint 95 or older, and such files can't be opened. Save it as .pptx in a newer program.",
    ],
}
