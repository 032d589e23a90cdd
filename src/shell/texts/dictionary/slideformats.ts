// Messages of the readers and writers of presentations.
import type { Dictionary } from '../translate'

export const slideformats: Dictionary = {
  'Bu PowerPoint taqdimoti emas': ['Это не презентация PowerPoint', 'This is not a PowerPoint presentation'],
  'Fayl mavzusi': ['Тема файла', 'File theme'],
  Boʻlim: ['Раздел', 'Section'],
  '{n} ta rasm, ovoz yoki video': ['рисунки, звуки или видео: {n}', 'pictures, sounds or videos: {n}'],
}
